#pragma once

#include <functional>
#include <optional>

#include "game/units/moves/MoveTarget.h"
#include "game/units/moves/Stance.h"

namespace game {

// A complete order for a unit: unit.MoveToTarget({.target = castle, .minDistance = 2}). An order doesn't change once it
// is given. So you can keep a copy, send the unit elsewhere for a while, and then give it the copy.
// The callbacks belong to the moving unit and are dropped with it. A battle has thousands of orders: let callbacks
// capture only `this`, which allocates no memory, and keep everything else in fields.
class MoveOrder {
public:
    enum class Purpose { Walk, Attack, Defend };

    // Where to go, and how near.
    MoveTarget target;
    float minDistance = 0;
    bool AlwaysUpdatePosition = false;  // it follows a target that moves
    bool IsNotUseReamingTime = false;   // no time limit; normally a unit gives up if it takes longer than it should

    // Who gave the order, and why.
    bool IsMovingByPlayer = false;  // false: the unit goes on its own account
    Purpose purpose = Purpose::Walk;
    std::optional<Stance> stance;  // how a fighter behaves on its way; empty: as before
    bool isClearTargets = true;    // if a player sends a fighter there: its squad forgets its earlier targets

    // Callbacks.
    std::function<void()> afterEndMove;   // the unit has arrived, was stopped or gave up
    bool IsInvokeLastAction = false;      // afterEndMove is also called when another order replaces this one
    std::function<void()> RunNextMove;    // called at the unit's next order, even long after this one has ended
    std::function<void(bool)> isCanMove;  // called once, when the order takes effect: whether there is a way
};

}  // namespace game
