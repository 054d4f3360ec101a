#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class Object;

// Where an object's own units lie in the world.
struct WorldFrame {
    explicit WorldFrame(const Object& object);

    Vec2 origin, right{1, 0}, up{0, 1};
    float depth = 0;

    Box Bounds(const Box& local) const;  // around it, however it is turned
    bool operator==(const WorldFrame&) const = default;
};

}  // namespace engine
