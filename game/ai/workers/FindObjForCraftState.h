#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {
class Cave;

// The worker looks for a mine with a free place and prefers nearby ones. If there is none, a computer player's worker
// waits at the castle.
class FindObjForCraftState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    Cave* FindCave() const;  // null if no mine has a free place
    void WalkHome() const;

    bool isNew = false;  // true when the state has just been entered
};

}  // namespace game
