/*
 * Buys one squad chosen from the castle's Units. Without a card to choose, the task is done at
 * once.
 */
#include "game/ai/opponents/army/CpuSpawnSquadState.h"

#include "game/battle/BattleManager.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<bool> CpuSpawnSquadState::Act() {
    if (const ModelSpawnMapObject* card = Player().ChooseCard(BattleManager::CastleConfig().Units))
        co_await Player().SpawnObjectWithCoolDown(*card);
    co_return true;
}

}  // namespace game
