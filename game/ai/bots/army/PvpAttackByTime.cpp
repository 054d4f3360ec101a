/*
 * Skips the first visit, which only sets the flag. Each later one publishes an attack on the enemy
 * castle.
 */
#include "game/ai/bots/army/PvpAttackByTime.h"

#include <utility>

#include "game/common/GameMessages.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpAttackByTime::Act() {
    if (std::exchange(hasBeenHere, true))
        Publish(GlobalControlMsg(GlobalControlType::AttackCastleEnemy, Player().PlayerId(), true));
    co_return;
}

}  // namespace game
