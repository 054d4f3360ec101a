#pragma once

#include "game/units/MapObject.h"

namespace game {

// The mark to which a player's new units go first.
class SpawnPoint : public MapObject {};

}  // namespace game
