#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Shows each email that the game opens, so that the player can copy it if he has no mail program.
class PlaceholderMail : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace framework
