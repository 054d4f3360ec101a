#pragma once

#include <cstdint>
#include <string>

#include "game/data/chests/ArenaChestCycle.h"

namespace engine {
class Archive;
}

namespace game {

// A product of the phone's store.
class ShopItemsModel {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    std::string Iap;           // its name there
    std::string PriceDefault;  // shown until the store has answered
    std::int64_t Equivalent = 0;
    std::int64_t ProductType = 0;  // 2: the subscription
};

// So much for that product.
class StoreItem {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    std::int64_t Value = 0;
    std::int64_t Price = 0;
    std::int64_t IdShopItem = 0;
};

enum class CurrencyType { Gold, Crystal, Subscription };

// Cards of one rarity in the store.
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
