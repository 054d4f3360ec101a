#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class UiRect;
}  // namespace engine

namespace framework {
class Rows;
}

namespace game {
class SpeedUpButtons;

// Warns before a battle that there is no free place for a chest that the player may win. He can open his chests here,
// too.
class AlertToFight : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    engine::Event<bool> onConfirm;  // true: the player fights anyway; false: he cancels, or has made room for a chest

private:
    void ShowSpeedUpButtons();

    float normSizeMainBlock = 0;
    engine::Ref<engine::UiRect> mainBlock;
    engine::Ref<SpeedUpButtons> speedUpButton;
    engine::Ref<framework::Rows> chests;
    engine::Ref<engine::Button> fight, cancel;
};

}  // namespace game
