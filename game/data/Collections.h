#pragma once

#include <cstdint>
#include <vector>

#include "game/data/PerkModel.h"
#include "game/data/StoreRecords.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/chests/ChestRecords.h"

namespace engine {
class Archive;
}

namespace game {

class BotDeckPool {
public:
    void Describe(engine::Archive& archive);

    int IdUnit = 0;
    int Weight = 0;
};

// Has no effect: units strike back at the nearest attacker.
class PriorityList {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    std::vector<std::int64_t> PriorityValues;
};

class Collections {
public:
    void Describe(engine::Archive& archive);

    std::vector<game::CastleAgesModel> CastleAgesModel;
    std::vector<game::LockUpgradesByLevelTownhall> LockUpgradesByLevelTownhall;
    std::vector<game::PriorityList> PriorityList;
    std::vector<game::PerkModel> PerkModel;
    std::vector<BotDeckPool> BotDeckPoolUnit;
    std::vector<BotDeckPool> BotDeckPoolTowers;
    std::vector<RewardChest> RewardChests;
    game::PoolCards PoolCards;
    game::PoolCards PoolCardsShop;  // cards that the store sells, alone or in chests
    // Cards of the battle pass. Once the player has had a card of a unit, chests and the store can have it, too.
    game::PoolCards BpPoolCards;
    std::vector<std::int64_t> ArenaChestDefaultCycle;  // the first chests won outside the campaign
    std::vector<ChestKind> ArenaChestCycle;            // the later chests, repeated forever
    std::vector<game::PriceRewardChestType> PriceRewardChestType;
    std::vector<game::ShopItemsModel> ShopItemsModel;
    std::vector<StoreItem> StoreItems;
    std::vector<ForSale> ForSaleUnits;
    std::vector<ForSale> ForSaleTowers;
};

}  // namespace game
