#pragma once

#include "engine/base/Numbers.h"

namespace game {
enum class CurrencyType;

// Shows coins or crystals that fly from a place to their counter on the screen.
void LetMoneyFly(CurrencyType kind, engine::Vec3 from);

}  // namespace game
