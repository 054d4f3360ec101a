#pragma once

#include <string>

namespace game {
class PlayerController;

// Tells that the player's mines have no work for another worker. Empty if they have, or if there is no mine.
std::string FullMines(const PlayerController& player);

}  // namespace game
