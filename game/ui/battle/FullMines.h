#pragma once

#include <string>

namespace game {
class PlayerController;

// Returns a text which tells the player that his mines have no room for another worker. Empty if they have room, or if
// he has no mine. Ordered workers and mines count, too.
std::string FullMines(const PlayerController& player);

}  // namespace game
