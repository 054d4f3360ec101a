#pragma once

#include <functional>
#include <optional>

#include "game/units/moves/MoveTarget.h"
#include "game/units/moves/Stance.h"

namespace game {

// A complete order for a unit: unit.MoveToTarget({.target = castle, .minDistance = 2}). You can keep a copy, send the
// unit elsewhere for a while, and then give it the copy.
// The callbacks belong to the moving unit and are dropped with it. Let them capture only `this`, which allocates no
// memory: a battle has thousands of orders.
class MoveOrder {
public:
    enum class Purpose { Walk, Attack, Defend };

    MoveTarget target;
    float minDistance = 0;  // in map units; the unit has arrived when it is this near to the target
    bool AlwaysUpdatePosition = false;
    bool IsNotUseReamingTime = false;  // no time limit; normally a unit gives up if it takes longer than it should

    bool IsMovingByPlayer = false;  // set by PlayerController::SetTargetForMovable
    Purpose purpose = Purpose::Walk;
    std::optional<Stance> stance;  // how a fighter behaves on its way; empty: as before
    // For MoveByPlayer: the fighter's squad forgets where to go on after a fight, unless `stance` is Attacks.
    bool isClearTargets = true;

    std::function<void()> afterEndMove;   // called when the unit has arrived, was stopped or gave up
    bool IsInvokeLastAction = false;      // afterEndMove is also called when another order replaces this one
    std::function<void()> RunNextMove;    // called at the unit's next order, even long after this one has ended
    std::function<void(bool)> isCanMove;  // called once at most: true if it sets out, false if it can't or was stopped
};

}  // namespace game
