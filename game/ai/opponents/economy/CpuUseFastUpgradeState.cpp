/*
 * Tries to buy the castle's next age on each update while the squads are at their limit.
 */
#include "game/ai/opponents/economy/CpuUseFastUpgradeState.h"

#include "game/ai/FsmParamNames.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<bool> CpuUseFastUpgradeState::Act() {
    const int most = static_cast<int>(FsmParamNames::Read(FsmParams, FsmParamNames::E_Param));
    // The result of UpgradeCastle is added, so 0 doesn't use up the limit.
    if (countUpgradeCastle < most && Player().CountSquads() >= Player().Shop.MaxCount(CategorySpawnObject::Units))
        countUpgradeCastle += Player().Ages.UpgradeCastle(Player().UpgradeConditionBuy(), Player().UpgradeDecrement());
    co_return false;
}

}  // namespace game
