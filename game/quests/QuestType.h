#pragma once

#include <algorithm>
#include <array>
#include <optional>
#include <string_view>

#include "engine/base/Enums.h"

namespace game {

// What quests can count. Quests and saves contain these names. Each type needs a row in questRules below.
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
        Deeds,     // each QuestsManager::AddProgress(type) adds one
        Amount,    // AddProgress(type, {amount}) adds the amount; QuestsUpdateService itself counts gold
        OfTarget,  // AddProgress(type, {target}) or (type, {target, amount}): only counts for quests with this targetId
        Kinds,     // AddProgress(type, {id}): each id counts once
        ByItself,  // QuestsUpdateService notices it without AddProgress
        Nothing
    };
    enum class Place { Fight, Menu, Chests, Cards, GoldMine, TownHall };  // where the quest's button leads to
    // What the quest's targetId stands for. The quest's text names it.
    enum class Target { None, Age, Card, League, Upgrade };

    QuestType type;
    Counts counts = Counts::Deeds;
    Place place = Place::Fight;
    Target target = Target::None;
    bool ends = false;  // true: at some point the player can't do it any more, so no other quest may depend on it

    static const QuestRule* Of(QuestType type);
    static const QuestRule* Of(std::string_view questType);
};

inline constexpr auto questRules = [] {
    using enum QuestType;
    using enum QuestRule::Counts;
    using enum QuestRule::Place;
    using enum QuestRule::Target;
    constexpr bool ends = true;
    return std::to_array<QuestRule>({
        // The first three count only battles in the arena and duels, and only if the player has stayed to the end and
        // no goal has failed. The target of winBattleCastleLevel is the castle's age when the battle ends; the first
        // age is 0.
        {playBattleCounter},
        {winBattleCounter},
        {winBattleCastleLevel, OfTarget, Fight, Age, ends},
        {getLeague, ByItself, Fight, League, ends},  // every league that the player reaches for the first time

        // Both count fighters killed by units of the player's team. Creeps that attack in waves belong to the enemy.
        {killEnemy},
        {killNetrals},  // creeps that belong to nobody and wait somewhere on the map
        {summonUnits},
        {summonWorkers},
        {summonUniqueUnits, Kinds},  // units and towers
        {buildCave},
        {buildWarehouse, Nothing},
        {getBattleAnyUpgrade},  // upgrades and castle ages that were bought in a battle
        {getBattleUpgradeInfo, OfTarget, Fight, Upgrade},
        {getBattleIron, Amount},  // gold earned in battles

        {getGold, Amount, Menu},  // gold for the castle between battles
        {getUnitCard, OfTarget, Menu, Card},
        {getUpgradeUnit, Deeds, Menu},
        {getUpgradeMine, Deeds, GoldMine, None, ends},
        {getUpgradeCastleHealth, Deeds, TownHall, None, ends},
        {getUpgradeCastleDamage, Deeds, TownHall, None, ends},
        {getUpgradeWarehouseHealth, Deeds, TownHall, None, ends},
        {getUpgradeCaveHealth, Deeds, TownHall, None, ends},
        {getUpgradeWorkerHealth, Deeds, TownHall, None, ends},

        {openAnyChest, Deeds, Chests},  // every chest, wherever it comes from
        {openDailyChest, Deeds, Chests},
        {openAdsChest, Deeds, Chests},
        {openMenuChests, Deeds, Menu},  // chests won in battles
        {openDailyQuestChest, ByItself, Menu},
        {openWeeklyQuestChest, ByItself, Menu},
        {buyAnyShopItems, Deeds, Cards},  // cards bought in the store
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
