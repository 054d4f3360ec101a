#pragma once

namespace game {

// Loads the settings, records, state machines and the player's upgrades, which the menu and all battles need. Call it
// once when the game starts.
void LoadGameData();

}  // namespace game
