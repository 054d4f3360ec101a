#pragma once

namespace game {

// Reads "config.json", "castles.json", "arena_defaults.json", "ai_config.json" and "player_nick.txt" into the game's
// context.
void LoadGameConfig();

}  // namespace game
