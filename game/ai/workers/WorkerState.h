#pragma once

#include "game/ai/FsmState.h"
#include "game/ai/workers/WorkerRootState.h"

namespace game {

class WorkerState : public FsmState {
public:
    void OnEnter(engine::Object& gameObject) override;

protected:
    WorkerRootState& Root() const { return *static_cast<WorkerRootState*>(RootStateAi); }
    game::Worker* Worker() const { return Root().Worker.Get(); }
    bool IsInterrupted() const;  // true if the worker is gone, or has a new order to build or to go somewhere
};

}  // namespace game
