/*
 * Buys one random object of the type Unit and waits for the purchase. Without one, the step ends
 * at once.
 */
#include "game/ai/opponents/army/CpuSpawnUnitState.h"

#include "game/players/PlayerControllerAI.h"

namespace game {

engine::Task<> CpuSpawnUnitState::OneStep(engine::Object& gameObject) {
    if (auto* player = dynamic_cast<PlayerControllerAI*>(GetCachePlayer(gameObject)))
        if (const ModelSpawnMapObject* unit = player->FindRandomSpawnObjectByType(TypeMapObject::Unit))
            co_await player->SpawnObjectWithCoolDown(*unit);
}

}  // namespace game
