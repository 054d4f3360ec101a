#pragma once

#include "engine/objects/Component.h"

namespace framework {

// For devices that may have no mail program. Shows the text that the player wants to share, or the address to which he
// wants to write, so that he can copy it.
class PlaceholderMail : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
