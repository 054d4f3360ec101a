#pragma once

#include "engine/objects/Component.h"

namespace game {

// Makes a picture the player's own face, wherever he sees himself.
class PlayerFace : public engine::Component {
public:
    void OnCreate() override;
    void OnEnable() override { Show(); }

private:
    void Show();
};

}  // namespace game
