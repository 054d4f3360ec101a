#pragma once

namespace game {

// What counts for quests. Quests name it, and the numbers are those of saved progress.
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

}  // namespace game
