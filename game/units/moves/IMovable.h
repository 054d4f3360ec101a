#pragma once

#include "engine/base/Numbers.h"
#include "game/units/moves/MoveOrder.h"

namespace game {

// What can be sent somewhere. A new order takes the place of the one before.
class IMovable {
public:
    virtual ~IMovable() = default;
    virtual void MoveToTarget(MoveOrder order) = 0;
    virtual void SetPos(engine::Vec3 position) = 0;        // puts it there at once
    virtual void FirstMove(const MoveTarget& target) = 0;  // out of the gate, as soon as it takes part in the battle
};

}  // namespace game
