#include "game/data/Config.h"

#include <algorithm>
#include <string>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"

namespace game {

void Config::Describe(engine::Archive& archive) {
    archive("product", Product)("version", Version)("data", Data)("collections", Collections);
}

void Config::Check() const {
    constexpr int most = 100;  // of what is made one by one
    constexpr std::int64_t minute = 60;
    const auto need = [](bool isGood, const char* what) {
        if (!isGood)
            throw engine::Error(what);
    };
    need(Data.OfflineGold.TimeCraft > 0, "the gold mine needs some time for its gold");
    need(!Data.OfflineGold.CraftGold.empty(), "the gold mine has no levels");
    need(!Collections.CastleAgesModel.empty(), "castles have no ages");
    need(!Collections.LockUpgradesByLevelTownhall.empty(), "the castle's strengths have no limits");
    need(!Collections.PerkModel.empty(), "there are no perks");
    need(Data.CastleCraft > 0, "castles make no gold");
    need(Data.TimeUpdateUnitSlot > 0, "the store's cards change before anybody can buy them");
    need(Data.MenuChestSlots > 0 && Data.MenuChestSlots <= most, "menu_chest_slots must be from 1 to 100");
    need(std::min(Data.TimeLoseGameWhenPauseApp, Data.TimeRestartGame) >= minute,
         "whoever looks into another app loses his battle");
    for (const CraftGold& level : Data.OfflineGold.CraftGold)
        need(level.GoldInTime > 0 && level.Capacity > 0, "a level of the gold mine brings no gold");
    std::int64_t id = 0;
    for (const CastleAgesModel& age : Collections.CastleAgesModel) {
        need(age.Id == id++, "the ages of castles are counted from 0, in their order");
        need(age.CountWorkers > 0 && age.CountUnits > 0, "an age of castles allows no workers, or no army");
        need(age.CountSlots >= 0 && age.CountSlots <= most, "an age of castles must have from 0 to 100 guns");
    }
    for (const RewardChest& chest : Collections.RewardChests) {
        const auto isLess = [](const auto& cards) { return cards < 0; };
        need(chest.Gold >= 0 && std::ranges::none_of(chest.RareDescription, isLess, &RareDescription::MinCards) &&
                 std::ranges::none_of(chest.CardsByDefault, isLess, &CardsByDefault::Count),
             "a chest takes something from whoever opens it");
    }
    for (const auto* slots : {&Collections.ForSaleUnits, &Collections.ForSaleTowers})
        for (const ForSale& slot : *slots)
            need(slot.Rare >= 0 && slot.Rare <= 2 && slot.Price > 0 && slot.CountCards > 0,
                 "for_sale: a slot needs a rarity from 0 to 2, a price and a number of cards");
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
