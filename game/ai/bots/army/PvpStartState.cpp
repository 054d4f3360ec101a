/*
 * Holds the bot in this state until BattleManager::IsRunning returns true.
 */
#include "game/ai/bots/army/PvpStartState.h"

#include "engine/core/Waits.h"
#include "game/battle/BattleManager.h"

namespace game {

engine::Task<> PvpStartState::Act() { co_await engine::Until(BattleManager::IsRunning); }

}  // namespace game
