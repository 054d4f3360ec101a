#pragma once

namespace game {
class Config;

// Reads "config.json", "castles.json", "arena_defaults.json", "ai_config.json" and "player_nick.txt" into the game's
// context.
void LoadGameConfig();
Config ShippedConfig();  // "config.json" as it came with the game, whatever was published since

}  // namespace game
