/*
 * Saves up for one worker and spawns it, then pauses briefly.
 */
#include "game/ai/bots/economy/PvpBuildWorkerState.h"

#include "engine/core/Waits.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> PvpBuildWorkerState::Act() {
    const ModelSpawnMapObject* worker = PlayerControllerAI::FindCard(CategorySpawnObject::Worker);
    // Without a worker card the state ends at once, with no pause.
    if (!worker)
        co_return;
    co_await SaveUp(Player().Shop.PriceOf(*worker));
    co_await Player().SpawnObjectWithCoolDown(*worker);
    co_await engine::Seconds(0.5f);
}

}  // namespace game
