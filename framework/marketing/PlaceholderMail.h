#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Shows an email that couldn't be opened in a mail program, so that the player can copy it.
class PlaceholderMail : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
