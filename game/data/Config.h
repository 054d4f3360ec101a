#pragma once

#include <string>

#include "game/data/Collections.h"
#include "game/data/ConfigData.h"

namespace game {

// "config.json": the numbers of the game that belong to no single unit.
class Config {
public:
    void Describe(engine::Archive& archive);
    void Check() const;  // throws when nobody could play with it
    void LayOver(const Config& shipped);

    const RewardChest* FindChest(std::int64_t id) const;        // none
    const ShopItemsModel* FindShopItem(std::int64_t id) const;  // a product for real money; none

    std::string Product, Version;
    game::Data Data;
    game::Collections Collections;
};

}  // namespace game
