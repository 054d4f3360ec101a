#pragma once

#include "game/units/MapObject.h"

namespace game {

// An object without any behaviour, which maps place so that their rules have something to refer to.
class FastUpgradeMapObject : public MapObject {};

}  // namespace game
