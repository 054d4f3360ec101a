#pragma once

#include "engine/base/Numbers.h"

// Turning a vector is engine::Turned.
namespace game {

engine::Vec2 RotatePointAroundPivot(engine::Vec2 point, engine::Vec2 pivot, float angle);

// The direction from one point to the other, in degrees from -180 to 180; 0 to the right, 90 upward.
float AngleBetweenVector2(engine::Vec2 vec1, engine::Vec2 vec2);

}  // namespace game
