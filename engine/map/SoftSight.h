#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class SightGrid;

// How much of a place is unknown, seen before and in sight: three shares that change gradually from cell to cell.
struct SoftSight {
    float unknown = 0, seen = 0, inSight = 0;

    static SoftSight Around(const SightGrid& grid, Vec2 world);
};

}  // namespace engine
