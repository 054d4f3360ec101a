#pragma once

#include <cstdint>

#include "engine/base/Numbers.h"

namespace engine {

// The game's random numbers. The same seed gives the same numbers on every device.
class Random {
public:
    static Random& Get();

    explicit Random(std::uint32_t seed = 1);

    float Unit();                        // from 0 to 1, both included
    float Range(float low, float high);  // both ends included
    int Range(int low, int end);         // less than `end`; returns `low` if the range is empty
    Vec2 InCircle();                     // evenly spread in a circle of radius 1

private:
    std::uint32_t Next();

    std::uint64_t state = 0;
};

}  // namespace engine
