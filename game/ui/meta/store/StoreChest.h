#pragma once

#include "engine/objects/Component.h"
#include "game/data/chests/ArenaChestCycle.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {
class PriceButton;

// A chest that the player buys with crystals and opens at once.
class StoreChest : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    virtual void ClickSelect();

protected:
    ChestKind chestType;
    engine::Ref<engine::Text> priceText;
    engine::Ref<engine::Object> moneyIcon;

private:
    engine::Ref<engine::Text> title;
    engine::Ref<PriceButton> price;
    engine::Ref<engine::Button> infoButton;
};

}  // namespace game
