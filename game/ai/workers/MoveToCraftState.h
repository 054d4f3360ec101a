#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// Walks to his cave and into it.
class MoveToCraftState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;
};

}  // namespace game
