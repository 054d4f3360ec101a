#pragma once

#include "engine/paths/Ground.h"
#include "engine/paths/PathFinder.h"

namespace engine {

class NavSurface;

// A surface that is awake, with its ground.
struct Level {
    Level(const NavSurface& surface, int kind, int area);

    const NavSurface& surface;
    int kind;
    bool hasZones = false;  // as they are now
    Ground ground;
    PathFinder finder;
};

}  // namespace engine
