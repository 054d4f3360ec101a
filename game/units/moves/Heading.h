#pragma once

#include "engine/base/Numbers.h"

namespace engine {
class Object;
}

namespace game {

// Turns a flying object so that its nose points to `target`. Pictures of shots have their nose on the right. `share` is
// the part of the remaining angle by which it turns; 1 or more turns it all the way.
void TurnTowards(engine::Object& object, engine::Vec2 target, float share);

}  // namespace game
