#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {
// When the shop's cards change, and the button for those who cannot wait.
class TimerUpdateSlots : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    void FastUpdateSlots();

private:
    engine::Ref<engine::Text> timeText, priceText;
    engine::Ref<engine::Button> redraw;
};

}  // namespace game
