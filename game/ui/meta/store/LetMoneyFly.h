#pragma once

#include "engine/base/Numbers.h"

namespace game {
enum class CurrencyType;

// Coins or crystals fly from there to the counter that stands on the screen.
void LetMoneyFly(CurrencyType kind, engine::Vec3 from);

}  // namespace game
