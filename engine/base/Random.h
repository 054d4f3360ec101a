#pragma once

#include <cstdint>

#include "engine/base/Numbers.h"

namespace engine {

// The game's dice: equal seeds give equal throws on every device.
class Random {
public:
    static Random& Get();  // the run's own

    explicit Random(std::uint32_t seed = 1);

    float Unit();                        // both ends included
    float Range(float low, float high);  // both ends included
    int Range(int low, int end);         // without `end`; `low` when nothing lies between
    Vec2 InCircle();                     // uniform, radius 1

private:
    std::uint32_t Next();

    std::uint64_t state = 0;
};

}  // namespace engine
