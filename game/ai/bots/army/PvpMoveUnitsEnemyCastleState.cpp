/*
 * Publishes the attack order as a message with the bot's player id, without addressing units
 * itself.
 */
#include "game/ai/bots/army/PvpMoveUnitsEnemyCastleState.h"

#include "game/common/GameMessages.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpMoveUnitsEnemyCastleState::Act() {
    Publish(GlobalControlMsg(GlobalControlType::AttackCastleEnemy, Player().PlayerId(), true));
    co_return;
}

}  // namespace game
