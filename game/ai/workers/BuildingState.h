#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// Hammers until the house stands, or is wanted no more.
class BuildingState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;
};

}  // namespace game
