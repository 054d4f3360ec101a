#pragma once

namespace game {

// What the menu and every battle need: settings, records, the minds of the map's creatures, and the player's upgrades.
// Once, when the game starts.
void LoadGameData();

}  // namespace game
