#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Beside an Image and its SpritePackView: the emblem of the player's clan, whatever becomes of it.
class PlayerClanIconController : public engine::Component {
public:
    void OnStart() override;

private:
    void ShowIcon();
};

}  // namespace framework
