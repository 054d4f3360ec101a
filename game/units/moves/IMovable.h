#pragma once

#include "engine/base/Numbers.h"
#include "game/units/moves/MoveOrder.h"

namespace game {

// A new order replaces the previous one.
class IMovable {
public:
    virtual ~IMovable() = default;
    virtual void MoveToTarget(MoveOrder order) = 0;
    virtual void SetPos(engine::Vec3 position) = 0;  // moves it there at once
    // Sends a new unit to its first place.
    virtual void FirstMove(const MoveTarget& target) = 0;
};

}  // namespace game
