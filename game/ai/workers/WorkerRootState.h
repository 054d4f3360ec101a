#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class Worker;

class WorkerRootState : public IRootStateAI {
public:
    engine::Ref<game::Worker> Worker;
    bool IsCraftGold = false;      // he has reached his mine
    bool IsMoveToCastle = false;   // he has gold and must bring it home
    bool IsFindCaveState = false;  // he has no gold and must go to his mine
    bool IsStartBuild = false;
    bool IsCancelBuild = false;       // he can't reach the site, it is gone, or the order was cancelled
    bool IsBuildingComplete = false;  // the house is finished or cancelled, or he has another order
};

}  // namespace game
