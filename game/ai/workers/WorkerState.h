#pragma once

#include "game/ai/FsmState.h"
#include "game/ai/workers/WorkerRootState.h"

namespace game {

// What the states of workers have in common. Each step ends as soon as somebody wants something else of him.
class WorkerState : public FsmState {
public:
    void OnEnter(engine::Object& gameObject) override;

protected:
    WorkerRootState& Root() const { return *static_cast<WorkerRootState*>(RootStateAi); }
    game::Worker* Worker() const { return Root().Worker.Get(); }
    bool IsInterrupted() const;  // he shall build, or go elsewhere
};

}  // namespace game
