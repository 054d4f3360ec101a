#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string_view>

#include "engine/base/Enums.h"

namespace game {

// What counts for quests. Quests name it, and the numbers are those of saved progress, so a new one comes last. It has
// a row in questRules below.
enum class QuestType {
    getLeague,
    playBattleCounter,
    openDailyChest,
    openAdsChest,
    getUnitCard,
    winBattleCounter,
    getUpgradeMine,
    getUpgradeUnit,
    getUpgradeCastleHealth,
    getUpgradeCastleDamage,
    getUpgradeWarehouseHealth,
    getUpgradeCaveHealth,
    getUpgradeWorkerHealth,
    getGold,
    getBattleAnyUpgrade,
    buildCave,
    killNetrals,
    killEnemy,
    openMenuChests,
    summonUnits,
    summonWorkers,
    openAnyChest,
    winBattleCastleLevel,
    getBattleUpgradeInfo,
    getBattleIron,
    summonUniqueUnits,
    buildWarehouse,
    buyAnyShopItems,
    openDailyQuestChest,
    openWeeklyQuestChest
};

struct QuestRule {
    enum class Counts {
        Deeds,     // one more by each QuestsManager::AddProgress(type)
        Amount,    // AddProgress(type, {amount})
        OfTarget,  // AddProgress(type, {target}) or (type, {target, amount}): for quests with this targetId alone
        Kinds,     // AddProgress(type, {id}): each id once
        ByItself,  // QuestsUpdateService listens to whoever knows it
        Nothing
    };
    enum class Place { Fight, Menu, Chests, Cards, GoldMine, TownHall };  // where the quest's button leads
    enum class Target { None, Age, Card, League, Upgrade };               // what its targetId is, and its words name

    QuestType type;
    Counts counts = Counts::Deeds;
    Place place = Place::Fight;
    Target target = Target::None;
    bool ends = false;  // some day there is no more to be had, so no other quest may wait for it

    static const QuestRule* Of(QuestType type);
    static const QuestRule* Of(std::string_view questType);  // as a quest names it; none: there is no such type
};

inline constexpr auto questRules = [] {
    using enum QuestType;
    using enum QuestRule::Counts;
    using enum QuestRule::Place;
    using enum QuestRule::Target;
    constexpr bool ends = true;
    return std::to_array<QuestRule>({
        // Battles of the arena that were fought to their end, and won ones. The age is that of his castle then; 0 is
        // the first.
        {playBattleCounter},
        {winBattleCounter},
        {winBattleCastleLevel, OfTarget, Fight, Age, ends},
        {getLeague, ByItself, Fight, League, ends},  // each in which the player has never been

        // What he does in a battle.
        {killEnemy},    // an enemy that his side attacked first and that fell
        {killNetrals},  // a creep, likewise
        {summonUnits},
        {summonWorkers},
        {summonUniqueUnits, Kinds},  // units and towers
        {buildCave},
        {buildWarehouse, Nothing},  // a battle has one, or none at all
        {getBattleAnyUpgrade},      // those that he buys, and each new age of his castle
        {getBattleUpgradeInfo, OfTarget, Fight, Upgrade},
        {getBattleIron, Amount},  // gold that comes in there

        // What he has, and makes better.
        {getGold, Amount, Menu},  // into his purse, from wherever it comes
        {getUnitCard, OfTarget, Menu, Card},
        {getUpgradeUnit, Deeds, Menu},  // a step of any card
        {getUpgradeMine, Deeds, GoldMine, None, ends},
        {getUpgradeCastleHealth, Deeds, TownHall, None, ends},
        {getUpgradeCastleDamage, Deeds, TownHall, None, ends},
        {getUpgradeWarehouseHealth, Deeds, TownHall, None, ends},
        {getUpgradeCaveHealth, Deeds, TownHall, None, ends},
        {getUpgradeWorkerHealth, Deeds, TownHall, None, ends},

        // Chests, and the store.
        {openAnyChest, Deeds, Chests},          // also those of the next lines
        {openDailyChest, Deeds, Chests},        // the free one
        {openAdsChest, Deeds, Chests},          // the one for films
        {openMenuChests, Deeds, Menu},          // one that was won
        {openDailyQuestChest, ByItself, Menu},  // which the quests of the day open
        {openWeeklyQuestChest, ByItself, Menu},
        {buyAnyShopItems, Deeds, Cards},  // cards
    });
}();

inline const QuestRule* QuestRule::Of(QuestType type) {
    const auto rule = std::ranges::find(questRules, type, &QuestRule::type);
    return rule == questRules.end() ? nullptr : &*rule;
}

inline const QuestRule* QuestRule::Of(std::string_view questType) {
    const std::optional<int> type = engine::EnumNames::Of<QuestType>().ValueOf(questType);
    return type ? Of(static_cast<QuestType>(*type)) : nullptr;
}

}  // namespace game
