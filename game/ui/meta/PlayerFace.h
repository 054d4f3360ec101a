/*
 * Shows the player's avatar, refreshed on enabling and on new player info.
 */
#pragma once

#include "engine/objects/Component.h"

namespace game {

class PlayerFace : public engine::Component {
public:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    void Show();
};

}  // namespace game
