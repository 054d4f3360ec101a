#pragma once

#include "engine/touch/PointerHandlers.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace game {

// The button over one of the player's houses. It sells the house for half of its price. A touch anywhere else removes
// the button.
class SellBuilding : public BattlePart, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;
    void OnClick(engine::PointerEvent& event) override { Close(); }

    void Sell();

    int SpawnId = 0;
    engine::Ref<engine::Object> DestroyAnother;  // an object that is destroyed when this button closes, or null
    engine::Vec2 PosForButton;                   // the button's position, relative to the middle of this object

protected:
    void OnBattle() override;

private:
    void Close();

    engine::Ref<MapObject> mapObject;
    std::int64_t priceAdd = 0;
    engine::Ref<engine::UiRect> button;
    engine::Ref<engine::Text> priceAddText;
};

}  // namespace game
