#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class TouchShape;

// The front-most active one at a place on the screen: under a canvas before in the world, then the nearest to the main
// camera, then the one drawn last.
TouchShape* TouchedAt(Vec2 screen);

}  // namespace engine
