#include "game/data/Config.h"

#include <string>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Faults.h"
#include "framework/backend/content/LayOver.h"

namespace game {

void Config::Describe(engine::Archive& archive) {
    archive("product", Product)("version", Version)("data", Data)("collections", Collections);
}

namespace {

constexpr std::int64_t most = 100;  // highest allowed number of things that the game creates one by one

void CheckChest(const RewardChest& chest, const std::string& field, engine::Faults& faults) {
    faults.AtLeast(field + ".gold", chest.Gold, 0);
    for (const CardsByDefault& card : chest.CardsByDefault)
        faults.AtLeast(field + ".cards_by_default: count", card.Count, 0);
    for (const RareDescription& rare : chest.RareDescription) {
        faults.AtLeast(field + ".rare_description: min_cards", rare.MinCards, 1);
        faults.AtLeast(field + ".rare_description: max_cards", rare.MaxCards, rare.MinCards);
    }
    if (!chest.CardsByDefault.empty())
        return;
    faults.NotEmpty(field + ".card_slots", chest.CardSlots);
    for (const std::int64_t slot : chest.CardSlots)
        faults.Within(field + ".card_slots", slot, -1, 2);
    if (chest.RareDescription.size() != 3)
        faults.Say(field + ".rare_description", "one for each of the three rarities",
                   std::to_string(chest.RareDescription.size()));
}

void CheckData(const Data& data, engine::Faults& faults) {
    constexpr std::int64_t minute = 60;
    faults.AtLeast("data.castle_craft", data.CastleCraft, 1);
    faults.AtLeast("data.time_update_unit_slot", data.TimeUpdateUnitSlot, 1);
    faults.Within("data.menu_chest_slots", data.MenuChestSlots, 1, most);
    faults.AtLeast("data.time_lose_game_when_pause_app", data.TimeLoseGameWhenPauseApp, minute);
    faults.AtLeast("data.time_restart_game", data.TimeRestartGame, minute);
    faults.AtLeast("data.offline_gold.time_craft", data.OfflineGold.TimeCraft, 1);
    faults.NotEmpty("data.offline_gold.craft_gold", data.OfflineGold.CraftGold);
    for (std::size_t i = 0; i < data.OfflineGold.CraftGold.size(); ++i) {
        const std::string level = engine::Faults::At("data.offline_gold.craft_gold", i);
        faults.AtLeast(level + ".gold_in_time", data.OfflineGold.CraftGold[i].GoldInTime, 1);
        faults.AtLeast(level + ".capacity", data.OfflineGold.CraftGold[i].Capacity, 1);
    }
}

void CheckAges(const std::vector<CastleAgesModel>& ages, engine::Faults& faults) {
    faults.NotEmpty("collections.castle_ages_model", ages);
    for (std::size_t i = 0; i < ages.size(); ++i) {
        const std::string age = engine::Faults::At("collections.castle_ages_model", i);
        const auto number = static_cast<std::int64_t>(i);
        faults.Within(age + ".id", ages[i].Id, number, number);
        faults.AtLeast(age + ".count_workers", ages[i].CountWorkers, 1);
        faults.AtLeast(age + ".count_units", ages[i].CountUnits, 1);
        faults.Within(age + ".count_slots", ages[i].CountSlots, 0, most);
    }
}

}  // namespace

void Config::Check() const {
    engine::Faults faults;
    CheckData(Data, faults);
    CheckAges(Collections.CastleAgesModel, faults);
    faults.NotEmpty("collections.lock_upgrades_by_level_townhall", Collections.LockUpgradesByLevelTownhall);
    faults.NotEmpty("collections.perk_model", Collections.PerkModel);
    faults.NotEmpty("collections.bot_deck_pool_unit", Collections.BotDeckPoolUnit);
    for (const PerkModel& perk : Collections.PerkModel)
        faults.NotEmpty("collections.perk_model: " + perk.NamePerk + ": perk_levels", perk.PerkLevels);
    for (std::size_t i = 0; i < Collections.RewardChests.size(); ++i)
        CheckChest(Collections.RewardChests[i], engine::Faults::At("collections.reward_chests", i), faults);
    for (const auto& [name, slots] : {std::pair("collections.for_sale_units", &Collections.ForSaleUnits),
                                      {"collections.for_sale_towers", &Collections.ForSaleTowers}})
        for (std::size_t i = 0; i < slots->size(); ++i) {
            const std::string slot = engine::Faults::At(name, i);
            faults.Within(slot + ".rare", (*slots)[i].Rare, 0, 2);
            faults.AtLeast(slot + ".price", (*slots)[i].Price, 1);
            faults.AtLeast(slot + ".count_cards", (*slots)[i].CountCards, 1);
        }
    for (const StoreItem& pack : Collections.StoreItems)
        faults.AtLeast("collections.store_items: pack " + std::to_string(pack.Id) + ": value", pack.Value, 1);
    faults.Throw();
}

void Config::LayOver(const Config& shipped) {
    framework::LayOver(Collections.RewardChests, shipped.Collections.RewardChests, &RewardChest::Id);
    framework::LayOver(Collections.PerkModel, shipped.Collections.PerkModel, &PerkModel::NamePerk);
}

const ShopItemsModel* Config::FindShopItem(std::int64_t id) const {
    for (const ShopItemsModel& model : Collections.ShopItemsModel)
        if (model.Id == id)
            return &model;
    return nullptr;
}

const RewardChest* Config::FindChest(std::int64_t id) const {
    for (const RewardChest& chest : Collections.RewardChests)
        if (chest.Id == id)
            return &chest;
    return nullptr;
}

}  // namespace game
