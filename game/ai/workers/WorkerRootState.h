#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class Worker;

// Notes of a worker's states for the conditions of transitions. The state that waits for a note resets it.
class WorkerRootState : public IRootStateAI {
public:
    engine::Ref<game::Worker> Worker;
    bool IsCraftGold = false;         // he is inside his mine
    bool IsMoveToCastle = false;      // he has gold and must bring it home
    bool IsFindCaveState = false;     // he has no gold and must go to his mine
    bool IsStartBuild = false;        // he has reached the building site
    bool IsCancelBuild = false;       // there is nothing left to build
    bool IsBuildingComplete = false;  // the house is finished or cancelled
};

}  // namespace game
