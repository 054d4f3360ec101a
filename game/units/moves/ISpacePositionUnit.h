#pragma once

namespace game {

// Units that may fly. The player's controller sets it by their record when it spawns them.
class ISpacePositionUnit {
public:
    virtual ~ISpacePositionUnit() = default;

    bool IsFly = false;
    bool IsHitByMelee = false;  // flies so low that also those units can hit it that hit nothing else in the air
};

}  // namespace game
