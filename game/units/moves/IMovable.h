#pragma once

#include <functional>

#include "engine/base/Numbers.h"
#include "game/units/moves/MoveTarget.h"

namespace game {

// What a move is about: unit.MoveToTarget({.target = castle, .minDistance = 2}).
// The calls belong to the moving unit and are dropped with it. In battles there are thousands of orders: let them
// capture `this` alone, which takes no memory, and keep the rest in fields.
class MoveOrder {
public:
    MoveTarget target;
    float minDistance = 0;                // it has arrived when it is so near
    std::function<void()> afterEndMove;   // it has arrived, or the time that the way takes is over
    std::function<void(bool)> isCanMove;  // told once, a frame later: is there a way?
};

// What can be sent somewhere. A new order takes the place of the one before.
class IMovable {
public:
    virtual ~IMovable() = default;
    virtual void MoveToTarget(MoveOrder order) = 0;
    virtual void SetPos(engine::Vec3 position) = 0;        // puts it there at once
    virtual void FirstMove(const MoveTarget& target) = 0;  // out of the gate, as soon as it takes part in the battle
};

}  // namespace game
