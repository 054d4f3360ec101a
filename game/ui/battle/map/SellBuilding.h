#pragma once

#include "engine/touch/PointerHandlers.h"
#include "game/ui/battle/BattlePart.h"

namespace engine {
class Text;
class UiRect;
}  // namespace engine

namespace game {

// Sells a house of the player's for half of what it cost. It stands on the house; a tap elsewhere takes it away.
class SellBuilding : public BattlePart, public engine::ClickHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;
    void OnClick(engine::PointerEvent& event) override { Close(); }

    void Sell();

    // Set by whoever opens it.
    int SpawnId = 0;
    engine::Ref<engine::Object> DestroyAnother;  // closes with it; none
    engine::Vec2 PosForButton;                   // beside the middle of this object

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
