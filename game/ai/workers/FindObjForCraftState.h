#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {
class Cave;

// The worker looks for a mine with a free place and prefers nearby ones.
class FindObjForCraftState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    Cave* FindCave() const;
    void WalkHome() const;

    bool hasJustEntered = false;
};

}  // namespace game
