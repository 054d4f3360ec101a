#pragma once

#include "engine/base/Numbers.h"

namespace engine {

class TouchShape;

// Returns the front-most active touch shape at a place on the screen. Shapes on the screen's canvases come before those
// in the world. In the world, the nearest to the main camera comes first, then the one drawn last.
TouchShape* TouchedAt(Vec2 screen);

}  // namespace engine
