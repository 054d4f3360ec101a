#pragma once

#include <string>

#include "engine/base/Numbers.h"

namespace game {

// Coins or crystals fly from there to the counter that stands on the screen.
void LetMoneyFly(const std::string& kind, engine::Vec3 from);

}  // namespace game
