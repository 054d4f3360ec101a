#include "game/data/Collections.h"

#include "engine/base/Archive.h"

namespace game {

void BotDeckPool::Describe(engine::Archive& archive) { archive("id_unit", IdUnit)("weight", Weight); }

void PriorityList::Describe(engine::Archive& archive) { archive("id", Id)("priority_values", PriorityValues); }

void Collections::Describe(engine::Archive& archive) {
    archive("castle_ages_model", CastleAgesModel)("lock_upgrades_by_level_townhall", LockUpgradesByLevelTownhall)(
        "priority_list", PriorityList)("perk_model", PerkModel)("bot_deck_pool_unit", BotDeckPoolUnit)(
        "bot_deck_pool_towers", BotDeckPoolTowers)("reward_chests", RewardChests)("pool_cards", PoolCards)(
        "pool_cards_shop", PoolCardsShop)("bp_pool_cards", BpPoolCards)(
        "arena_chest_default_cycle", ArenaChestDefaultCycle)("arena_chest_cycle", ArenaChestCycle)(
        "price_reward_chest_type", PriceRewardChestType)("shop_items_model", ShopItemsModel)("store_items", StoreItems)(
        "for_sale_units", ForSaleUnits)("for_sale_towers", ForSaleTowers);
}

}  // namespace game
