#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

// The worker has nothing to do.
class WorkerIdleState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    void ShowState() const;
};

}  // namespace game
