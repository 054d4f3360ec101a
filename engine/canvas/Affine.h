#pragma once

#include "engine/base/Numbers.h"

namespace engine {

// Converts an element's own coordinates to those of the world or the screen.
struct Affine {
    Vec2 origin, right{1, 0}, up{0, 1};

    Vec2 Apply(Vec2 local) const { return origin + right * local.x + up * local.y; }
    Vec2 Undo(Vec2 point) const { return Inverse().Apply(point); }
    Box Bounds(const Box& local) const;
    Affine Inverse() const;
    Affine Then(const Affine& outer) const;
    // Returns the conversion for a child of the element. `place`, `turn` (in degrees) and `scale` are those that the
    // child has in the element.
    Affine Below(Vec2 place, float turn, Vec2 scale) const;
    float Scale() const;  // the average factor by which lengths grow
    bool operator==(const Affine&) const = default;
};

}  // namespace engine
