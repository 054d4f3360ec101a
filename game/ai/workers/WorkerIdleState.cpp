#include "game/ai/workers/WorkerIdleState.h"

#include "engine/core/Waits.h"
#include "game/ui/battle/StateUnit.h"
#include "game/units/worker/Worker.h"

namespace game {

void WorkerIdleState::OnEnter(engine::Object& gameObject) {
    WorkerState::OnEnter(gameObject);
    if (Worker() && Worker()->stateUnit)
        Worker()->stateUnit->ShowState(AllStateUnit::Idle);
}

engine::Task<> WorkerIdleState::UpdateState(engine::Object&) { co_await engine::Seconds(0.4f); }

}  // namespace game
