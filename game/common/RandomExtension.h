#pragma once

#include "engine/base/Numbers.h"

namespace game {

// A point around zero, up to `radius` away and no nearer than `minDest` along either axis; where that cannot be, any.
engine::Vec2 RandomPositionInCircle(float minDest, float radius);

}  // namespace game
