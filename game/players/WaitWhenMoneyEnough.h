#pragma once

#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace game {
class PlayerControllerAI;

// Until the opponent can pay. It has other worries, and the wait is over, once one of its buildings is hit or, if asked
// for, once it has lost its last cave or has saved for half a minute.
engine::Task<> WaitWhenMoneyEnough(engine::Ref<PlayerControllerAI> player, int price, bool isCheckCavePresent);

}  // namespace game
