#pragma once

#include "game/units/MapObject.h"

namespace game {

// An object without any behaviour. Maps place it so that their rules can refer to an object.
class FastUpgradeMapObject : public MapObject {};

}  // namespace game
