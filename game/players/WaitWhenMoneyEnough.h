#pragma once

#include "engine/base/Referable.h"
#include "engine/core/Task.h"

namespace game {
class PlayerControllerAI;

// Waits until the computer opponent can pay the price. It stops waiting early if one of its buildings is hit. With
// isCheckCavePresent it also stops when it has lost its last mine or has saved for half a minute.
engine::Task<> WaitWhenMoneyEnough(engine::Ref<PlayerControllerAI> player, int price, bool isCheckCavePresent);

}  // namespace game
