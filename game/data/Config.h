#pragma once

#include <string>

#include "game/data/Collections.h"
#include "game/data/ConfigData.h"

namespace game {

// "config.json": the game's settings that don't belong to a single unit.
class Config {
public:
    void Describe(engine::Archive& archive);
    void Check() const;
    void LayOver(const Config& shipped);

    const RewardChest* FindChest(std::int64_t id) const;
    const ShopItemsModel* FindShopItem(std::int64_t id) const;

    std::string Product, Version;
    game::Data Data;
    game::Collections Collections;
};

}  // namespace game
