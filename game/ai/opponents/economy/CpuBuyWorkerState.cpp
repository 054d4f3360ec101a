/*
 * Buys one worker unless the limit is reached. The task is done either way, so IsWorkerBuy doesn't
 * prove a purchase.
 */
#include "game/ai/opponents/economy/CpuBuyWorkerState.h"

#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<bool> CpuBuyWorkerState::Act() {
    const ModelSpawnMapObject* worker = PlayerControllerAI::FindCard(CategorySpawnObject::Worker);
    if (worker && !Root().IsFullOfWorkers())
        co_await Player().SpawnObjectWithCoolDown(*worker);
    co_return true;
}

}  // namespace game
