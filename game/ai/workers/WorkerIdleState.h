#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {

class WorkerIdleState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    void ShowState() const;
};

}  // namespace game
