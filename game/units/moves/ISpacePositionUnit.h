#pragma once

namespace game {

// Units that walk or fly. PlayerController sets these fields from the unit's record when it spawns the unit.
class ISpacePositionUnit {
public:
    virtual ~ISpacePositionUnit() = default;

    bool IsFly = false;
    bool IsHitByMelee = false;  // it flies so low that even units that can't attack fliers can hit it
};

}  // namespace game
