/*
 * Publishes ProtectCastle for the bot's player, with false where the attack states pass true.
 */
#include "game/ai/bots/army/PvpMoveUnitsToHomeState.h"

#include "game/common/GameMessages.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpMoveUnitsToHomeState::Act() {
    Publish(GlobalControlMsg(GlobalControlType::ProtectCastle, Player().PlayerId(), false));
    co_return;
}

}  // namespace game
