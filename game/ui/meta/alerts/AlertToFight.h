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

// Warns before a fight that a won chest would find no place. The chests can be opened here, too.
class AlertToFight : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    engine::Event<bool> onConfirm;  // fight?

private:
    void ShowSpeedUpButtons();  // while a chest opens

    float normSizeMainBlock = 0;
    engine::Ref<engine::UiRect> mainBlock;
    engine::Ref<SpeedUpButtons> speedUpButton;
    engine::Ref<framework::Rows> chests;
    engine::Ref<engine::Button> fight, cancel;
};

}  // namespace game
