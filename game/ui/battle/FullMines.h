#pragma once

#include <string>

namespace game {
class PlayerController;

// Returns a text which tells the player that his mines have no room for another worker. Empty if they have room, or if
// he has no mine. Workers and mines that he has ordered count as if they were there.
std::string FullMines(const PlayerController& player);

}  // namespace game
