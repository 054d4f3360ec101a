#pragma once

#include "engine/base/Numbers.h"

// Turning a vector is engine::Turned.
namespace game {

engine::Vec2 RotatePointAroundPivot(engine::Vec2 point, engine::Vec2 pivot, float angle);

// The direction from one point to the other, in degrees from -180 to 180; 0 to the right, 90 upward.
float AngleBetweenVector2(engine::Vec2 vec1, engine::Vec2 vec2);

// Enough to tell who is nearer, and faster.
inline float SquaredDistance(engine::Vec2 a, engine::Vec2 b) {
    const engine::Vec2 way = b - a;
    return way.x * way.x + way.y * way.y;
}

}  // namespace game
