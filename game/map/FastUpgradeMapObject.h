#pragma once

#include "game/units/MapObject.h"

namespace game {

// An object without any behaviour of its own.
class FastUpgradeMapObject : public MapObject {};

}  // namespace game
