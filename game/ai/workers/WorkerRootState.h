#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class Worker;

class WorkerRootState : public IRootStateAI {
public:
    engine::Ref<game::Worker> Worker;
    bool IsCraftGold = false;      // he is inside his mine
    bool IsMoveToCastle = false;   // he has gold and must bring it home
    bool IsFindCaveState = false;  // he has no gold and must go to his mine
    bool IsStartBuild = false;
    bool IsCancelBuild = false;       // there is nothing left to build
    bool IsBuildingComplete = false;  // the house is finished or cancelled
};

}  // namespace game
