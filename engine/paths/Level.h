/*
 * Joins a surface to its ground and path finder; `finder` is built from `ground`, so it is
 * declared after it.
 */
#pragma once

#include "engine/paths/Ground.h"
#include "engine/paths/PathFinder.h"

namespace engine {

class NavSurface;

struct Level {
    Level(const NavSurface& surface, int kind, int area);

    const NavSurface& surface;
    int kind;
    bool hasPresentZones = false;
    Ground ground;
    PathFinder finder;
};

}  // namespace engine
