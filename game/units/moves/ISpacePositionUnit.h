#pragma once

namespace game {

// Units that may fly. Their owner sets it by their record when he spawns them.
class ISpacePositionUnit {
public:
    virtual ~ISpacePositionUnit() = default;

    bool IsFly = false;
    bool IsHitByMelee = false;  // so low that those can hit it, too, who hit nothing else in the air
};

}  // namespace game
