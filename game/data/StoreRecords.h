#pragma once

#include <cstdint>
#include <string>

#include "game/data/chests/ArenaChestCycle.h"

namespace engine {
class Archive;
}

namespace game {

class ShopItemsModel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    std::string Iap;           // its name in the app store
    std::string PriceDefault;  // shown until the app store has sent the real price
    std::int64_t Equivalent = 0;
    std::int64_t ProductType = 0;  // 2 is a subscription
};

// A pack of gold or crystals that the store sells.
class StoreItem {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    std::int64_t Value = 0;
    std::int64_t Price = 0;
    std::int64_t IdShopItem = 0;
};

enum class CurrencyType { Gold, Crystal, Subscription };

// A slot of the store that sells cards of one rarity.
class ForSale {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Rare = 0;
    std::int64_t Currency = 0;
    std::int64_t Price = 0;
    std::int64_t CountCards = 0;
};

class PriceRewardChestType {
public:
    void Describe(engine::Archive& archive);

    ChestKind Type;
    std::int64_t Price = 0;
};

}  // namespace game
