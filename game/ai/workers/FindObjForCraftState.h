#pragma once

#include "game/ai/workers/WorkerState.h"

namespace game {
class Cave;

// Looks for a cave with a free place, first of all near by. A computer's worker who finds none waits at the castle.
class FindObjForCraftState : public WorkerState {
public:
    void OnEnter(engine::Object& gameObject) override;
    engine::Task<> UpdateState(engine::Object& gameObject) override;

private:
    Cave* FindCave() const;  // none
    void WalkHome() const;

    bool isNew = false;  // he has just begun to look around
};

}  // namespace game
