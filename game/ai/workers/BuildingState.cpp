/*
 * Waits until the worker has no CurrBuild or is interrupted. IsBuildingComplete is set in both
 * cases, so it doesn't prove a finished house.
 */
#include "game/ai/workers/BuildingState.h"

#include "engine/core/Waits.h"
#include "game/units/worker/Worker.h"

namespace game {

void BuildingState::OnEnter(engine::Object& gameObject) {
    WorkerState::OnEnter(gameObject);
    Root().IsBuildingComplete = false;
}

engine::Task<> BuildingState::UpdateState(engine::Object&) {
    co_await engine::Until([this] { return IsInterrupted() || !Worker()->CurrBuild(); });
    Root().IsBuildingComplete = true;
}

}  // namespace game
