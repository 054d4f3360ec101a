#pragma once

#include "game/units/MapObject.h"

namespace game {

// Something that a map puts there for its rules, and that does nothing itself.
class FastUpgradeMapObject : public MapObject {};

}  // namespace game
