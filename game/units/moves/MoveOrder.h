#pragma once

#include <functional>
#include <optional>

#include "game/units/moves/MoveTarget.h"
#include "game/units/moves/Stance.h"

namespace game {

// All that a unit is told at once: unit.MoveToTarget({.target = castle, .minDistance = 2}). It is given whole, and
// nobody changes it later. So whoever sends a unit elsewhere for a while may keep a copy, and give that afterwards.
// The calls belong to the moving unit and are dropped with it. In battles there are thousands of orders: let them
// capture `this` alone, which takes no memory, and keep the rest in fields.
class MoveOrder {
public:
    enum class Purpose { Walk, Attack, Defend };

    // Where to, and how near.
    MoveTarget target;
    float minDistance = 0;
    bool AlwaysUpdatePosition = false;  // it follows a target that moves
    bool IsNotUseReamingTime = false;   // it may take longer than the way should

    // Who asked, and what for.
    bool IsMovingByPlayer = false;  // false: it goes by itself
    Purpose purpose = Purpose::Walk;
    std::optional<Stance> stance;  // how a fighter takes it; none: as the one before
    bool isClearTargets = true;    // a fighter whom his player sends there forgets whom he wanted to fight

    // What comes afterwards.
    std::function<void()> afterEndMove;   // it has arrived, or the time that the way takes is over
    bool IsInvokeLastAction = false;      // that is told also when another order takes this one's place
    std::function<void()> RunNextMove;    // another order comes, then or later
    std::function<void(bool)> isCanMove;  // told once, a frame later: is there a way?
};

}  // namespace game
