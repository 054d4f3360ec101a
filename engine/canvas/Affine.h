#pragma once

#include "engine/base/Numbers.h"

namespace engine {

// Where something lies: its own coordinates as those of the world, or of the screen.
struct Affine {
    Vec2 origin, right{1, 0}, up{0, 1};

    Vec2 Apply(Vec2 local) const { return origin + right * local.x + up * local.y; }
    Vec2 Undo(Vec2 point) const;  // far away where everything is squeezed into a line
    Box Bounds(const Box& local) const;
    Affine Inverse() const;
    Affine Then(const Affine& outer) const;
    Affine Below(Vec2 place, float turn, Vec2 scale) const;  // of a child
    float Scale() const;                                     // how much longer a line becomes, about
    bool operator==(const Affine&) const = default;
};

}  // namespace engine
