#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "game/data/ArenaChestCycle.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace game {
class PriceButton;

// A chest that is bought and opened at once: for crystals, or for real money where a product is named.
class StoreChest : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Buy();

private:
    void Open();  // it is paid for

    ChestKind chestType;
    std::int64_t idRealShopItem = 0;
    std::string iap;  // of the product; empty: it costs crystals
    engine::Subscription priceNews;
    engine::Ref<engine::Text> title, priceText;
    engine::Ref<PriceButton> price;
    engine::Ref<engine::Object> moneyIcon;
    engine::Ref<engine::Button> infoButton;
};

}  // namespace game
