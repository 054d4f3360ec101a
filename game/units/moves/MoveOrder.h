#pragma once

#include <functional>

#include "game/units/moves/MoveTarget.h"

namespace game {

// What a unit is told: where to go, how near, who asked, what for, and what comes afterwards. It is given whole, and
// nobody changes it later: unit.MoveToTarget({.target = castle, .minDistance = 2}).
// The calls belong to the moving unit and are dropped with it. In battles there are thousands of orders: let them
// capture `this` alone, which takes no memory, and keep the rest in fields.
class MoveOrder {
public:
    enum class Purpose { Walk, Attack, Defend };

    MoveTarget target;
    float minDistance = 0;              // it has arrived when it is so near
    bool AlwaysUpdatePosition = false;  // it follows a target that moves
    bool IsNotUseReamingTime = false;   // it may take longer than the way should

    bool IsMovingByPlayer = false;  // its player has sent it; else it goes by itself
    Purpose purpose = Purpose::Walk;

    std::function<void()> afterEndMove;   // it has arrived, or the time that the way takes is over
    bool IsInvokeLastAction = false;      // told also when another order takes this one's place
    std::function<void()> RunNextMove;    // another order comes, then or later
    std::function<void(bool)> isCanMove;  // told once, a frame later: is there a way?
};

}  // namespace game
