#pragma once

#include <algorithm>

#include "engine/base/Numbers.h"

namespace engine {

// The distance from `place` to the nearest point between `from` and `to`.
inline float DistanceToLine(Vec2 place, Vec2 from, Vec2 to) {
    const Vec2 line = to - from, way = place - from;
    const float square = line.x * line.x + line.y * line.y;
    const float share = square > 0 ? std::clamp((way.x * line.x + way.y * line.y) / square, 0.0f, 1.0f) : 0;
    return Distance(place, from + line * share);
}

}  // namespace engine
