/*
 * Builds the level of one surface: its ground begins at the object's position, which also gives
 * the depth.
 */
#include "engine/paths/Level.h"

#include "engine/objects/Object.h"
#include "engine/paths/NavSurface.h"

namespace engine {

Level::Level(const NavSurface& surface, int kind, int area)
    : surface(surface),
      kind(kind),
      ground({surface.Owner()->Position(), surface.size}, surface.Owner()->Position().z, surface.margin, area),
      finder(ground) {}

}  // namespace engine
