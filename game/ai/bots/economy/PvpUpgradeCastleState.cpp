/*
 * Saves up for the next castle age and buys it, at most one in each run.
 */
#include "game/ai/bots/economy/PvpUpgradeCastleState.h"

#include "engine/core/Waits.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpUpgradeCastleState::Act() {
    const CastleAgesModel* next = Player().Ages.TryGetNextCastleUpgrade();
    if (next && !Player().Ages.IsUpgrading() && countUpgradeCastle < static_cast<int>(Param(FsmParamNames::E_Param))) {
        co_await SaveUp(next->PriceUpgrade);
        // The limit counts what UpgradeCastle returns: with E at 2, a total of 2 stops further
        // purchases.
        countUpgradeCastle += Player().Ages.UpgradeCastle(Player().UpgradeConditionBuy(), Player().UpgradeDecrement());
    }
    co_await engine::Seconds(0.5f);
}

}  // namespace game
