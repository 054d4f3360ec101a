/*
 * Sends a free worker to scout and gives it one second. If a mine site is known, or the worker
 * found is already moving, the task is done at once.
 */
#include "game/ai/opponents/economy/CpuWorkerFindPlaceCaveState.h"

#include "engine/core/Waits.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/worker/Worker.h"

namespace game {

engine::Task<bool> CpuWorkerFindPlaceCaveState::Act() {
    Worker* scout = Root().FindsPlaceForCave() ? nullptr : Player().FindFreeWorker();
    if (!scout || scout->IsMoving())
        co_return true;
    Player().SetTargetForMovable(*scout, {.target = engine::Vec3(Player().GetRandomPos()), .minDistance = 1});
    co_await engine::Seconds(1);
    co_return true;
}

}  // namespace game
