#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {
// Shows the time until the shop draws new cards, and a button that draws them now.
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
