#pragma once

#include "engine/base/Numbers.h"

namespace engine {
class Object;
}

namespace game {

// Turns what flies with its nose towards a place. Shots are drawn with their nose to the right.
// share: of the shorter way there; 1 and more turns it at once.
void TurnTowards(engine::Object& object, engine::Vec2 target, float share);

}  // namespace game
