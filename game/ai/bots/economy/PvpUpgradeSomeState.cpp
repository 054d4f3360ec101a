/*
 * Buys the next level of the upgrade whose id the derived class supplies, after saving up its
 * price. If the id is unknown, no level is left or the castle locks the upgrade, it just waits
 * half a second.
 */
#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

#include "engine/core/Waits.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/UpgradeWorker.h"

namespace game {

engine::Task<> PvpUpgradeSomeState::Act() {
    const InfoUpgrade* upgrade = MainGameData::Get().FindUpgradeById(GetIdUpgrade());
    const UpgradeLevel* next = upgrade ? Player().UpgradeWorker()->TryGetNextUpgrade(*upgrade) : nullptr;
    if (next && !Player().Ages.CheckLockUpgradeByCastle(*upgrade)) {
        co_await SaveUp(next->priceUpgrade);
        Player().UpgradeWorker()->AcceptUpgrade(*upgrade, Player().UpgradeConditionBuy(), Player().UpgradeDecrement(),
                                                false);
    }
    co_await engine::Seconds(0.5f);
}

}  // namespace game
