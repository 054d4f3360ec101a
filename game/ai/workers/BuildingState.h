#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// The worker builds until the house is finished or cancelled.
class BuildingState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;
};

}  // namespace game
