#include "game/ai/workers/MoveToCraftState.h"

#include "engine/core/Waits.h"
#include "game/ui/battle/StateUnit.h"
#include "game/units/worker/Worker.h"

namespace game {

void MoveToCraftState::OnEnter(engine::Object& gameObject) {
    WorkerState::OnEnter(gameObject);
    Root().IsCraftGold = false;
    if (Worker() && Worker()->stateUnit)
        Worker()->stateUnit->ShowState(AllStateUnit::Craft);
}

engine::Task<> MoveToCraftState::UpdateState(engine::Object&) {
    game::Worker* worker = Worker();
    if (IsInterrupted() || !worker->CurrentCave())
        co_return;
    worker->HideWorker(false);  // he may have been in another one
    if (!co_await worker->MoveToCave())
        co_return;
    worker->SetTrip(Worker::Trip::ToCave);
    worker->HideWorker(true);
    Root().IsCraftGold = true;
}

}  // namespace game
