#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class TouchShape;

// Returns the front-most active touch shape at a place on the screen. Shapes under a canvas come before those in the
// world, then the nearest to the main camera wins, then the one drawn last.
TouchShape* TouchedAt(Vec2 screen);

}  // namespace engine
