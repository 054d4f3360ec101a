#include "engine/canvas/Affine.h"

#include <algorithm>
#include <cmath>

namespace engine {

Affine Affine::Inverse() const {
    const float area = right.x * up.y - right.y * up.x;
    if (std::abs(area) < 1e-12f)
        return {{1e9f, 1e9f}, {}, {}};
    const Vec2 x = Vec2{up.y, -right.y} / area, y = Vec2{-up.x, right.x} / area;
    return {-(x * origin.x + y * origin.y), x, y};
}

Box Affine::Bounds(const Box& local) const {
    const Vec2 corner = Apply(local.min), across = right * local.size.x, upward = up * local.size.y;
    const Vec2 min{corner.x + std::min(across.x, 0.0f) + std::min(upward.x, 0.0f),
                   corner.y + std::min(across.y, 0.0f) + std::min(upward.y, 0.0f)};
    return {min, {std::abs(across.x) + std::abs(upward.x), std::abs(across.y) + std::abs(upward.y)}};
}

Affine Affine::Then(const Affine& outer) const {
    return {outer.Apply(origin), outer.right * right.x + outer.up * right.y, outer.right * up.x + outer.up * up.y};
}

Affine Affine::Below(Vec2 place, float turn, Vec2 scale) const {
    if (turn == 0)
        return {Apply(place), right * scale.x, up * scale.y};
    const Vec2 x = Turned({scale.x, 0}, turn), y = Turned({0, scale.y}, turn);
    return {Apply(place), right * x.x + up * x.y, right * y.x + up * y.y};
}

float Affine::Scale() const { return std::sqrt(std::abs(right.x * up.y - right.y * up.x)); }

}  // namespace engine
