#pragma once

#include "engine/objects/Component.h"

namespace game {

// Shows the player's own avatar in the image beside it.
class PlayerFace : public engine::Component {
public:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    void Show();
};

}  // namespace game
