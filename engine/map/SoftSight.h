#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class SightGrid;

// How far a place counts as unknown, seen before and in sight. The values fade between the middles of neighbouring
// cells.
struct SoftSight {
    float unknown = 0, seen = 0, inSight = 0;

    static SoftSight Around(const SightGrid& grid, Vec2 world);
};

}  // namespace engine
