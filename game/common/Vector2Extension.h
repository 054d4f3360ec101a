#pragma once

#include "engine/base/Numbers.h"

namespace game {

engine::Vec2 RotatePointAroundPivot(engine::Vec2 point, engine::Vec2 pivot, float angle);

// Returns the direction from vec1 to vec2 in degrees from -180 to 180: 0 is to the right, 90 is up.
float AngleBetweenVector2(engine::Vec2 vec1, engine::Vec2 vec2);

inline float SquaredDistance(engine::Vec2 a, engine::Vec2 b) {
    const engine::Vec2 way = b - a;
    return way.x * way.x + way.y * way.y;
}

}  // namespace game
