#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// The worker walks to his mine and enters it.
class MoveToCraftState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;
};

}  // namespace game
