#include "game/ai/opponents/economy/CpuUseUpgradeState.h"

#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/UpgradeWorker.h"

namespace game {

engine::Task<bool> CpuUseUpgradeState::Act() {
    UpgradeWorker& upgrades = *Player().UpgradeWorker();
    for (const std::int64_t id : P::Get().config->Data.OrderBotUpgradeId) {
        const InfoUpgrade* upgrade = MainGameData::Get().FindUpgradeById(static_cast<int>(id));
        if (!upgrade || Player().Ages.CheckLockUpgradeByCastle(*upgrade) || !upgrades.TryGetNextUpgrade(*upgrade))
            continue;
        upgrades.AcceptUpgrade(*upgrade, Player().UpgradeConditionBuy(), Player().UpgradeDecrement(), false);
        break;  // if the opponent can't pay for this upgrade yet, it doesn't buy a later one instead
    }
    co_return false;
}

}  // namespace game
