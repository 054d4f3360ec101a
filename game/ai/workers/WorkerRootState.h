#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class Worker;

// What the states of a worker tell the ways between them. Each is cleared by the state that waits for it.
class WorkerRootState : public IRootStateAI {
public:
    engine::Ref<game::Worker> Worker;
    bool IsCraftGold = false;         // he is in his cave
    bool IsMoveToCastle = false;      // he has gold to bring home
    bool IsFindCaveState = false;     // he has none: back to his cave
    bool IsStartBuild = false;        // he is at the building site
    bool IsCancelBuild = false;       // there is nothing to build any more
    bool IsBuildingComplete = false;  // the house stands
};

}  // namespace game
