#include "game/common/Vector2Extension.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace game {

engine::Vec2 RotatePointAroundPivot(engine::Vec2 point, engine::Vec2 pivot, float angle) {
    return engine::Turned(point - pivot, angle) + pivot;
}

float AngleBetweenVector2(engine::Vec2 vec1, engine::Vec2 vec2) {
    const engine::Vec2 way = vec2 - vec1;
    const float length = engine::Length(way);
    if (length < 1e-15f)
        return 0;
    const float angle = std::acos(std::clamp(way.x / length, -1.0f, 1.0f)) * (180 / std::numbers::pi_v<float>);
    return vec2.y < vec1.y ? -angle : angle;
}

}  // namespace game
