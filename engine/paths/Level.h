#pragma once

#include "engine/paths/Ground.h"
#include "engine/paths/PathFinder.h"

namespace engine {

class NavSurface;

struct Level {
    Level(const NavSurface& surface, int kind, int area);

    const NavSurface& surface;
    int kind;
    bool hasZones = false;  // true: all zones are painted on the ground as they are now
    Ground ground;
    PathFinder finder;
};

}  // namespace engine
