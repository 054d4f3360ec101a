#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Put it beside an Image and its SpritePackView: shows the emblem of the player's clan, and follows its changes.
class PlayerClanIconController : public engine::Component {
public:
    void OnStart() override;

private:
    void ShowIcon();
};

}  // namespace framework
