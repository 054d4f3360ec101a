#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class Object;

struct WorldFrame {
    explicit WorldFrame(const Object& object);

    Vec2 origin, right{1, 0}, up{0, 1};
    float depth = 0;

    Box Bounds(const Box& local) const;
    bool operator==(const WorldFrame&) const = default;
};

}  // namespace engine
