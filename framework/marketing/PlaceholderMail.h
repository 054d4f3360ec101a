#pragma once

#include "engine/objects/Component.h"

namespace framework {

// For devices that may have no mail program: shows the text or the address, so that the player can copy it.
class PlaceholderMail : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
