#pragma once

#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace game {
class PlayerControllerAI;

// Waits until the computer opponent can pay the price. The wait ends early if the opponent's buildings or workers
// are attacked; with isCheckCavePresent, also if the opponent has lost its last mine, or after half a minute.
engine::Task<> WaitWhenMoneyEnough(engine::Ref<PlayerControllerAI> player, int price, bool isCheckCavePresent);

}  // namespace game
