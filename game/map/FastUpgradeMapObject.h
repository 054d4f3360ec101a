#pragma once

#include "game/units/MapObject.h"

namespace game {

class FastUpgradeMapObject : public MapObject {};

}  // namespace game
