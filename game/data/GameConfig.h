#pragma once

namespace game {
class Config;

// Loads "config.json", "castles.json", "arena_defaults.json", "ai_config.json" and "player_nick.txt" into P.
void LoadGameConfig();
Config ShippedConfig();  // the "config.json" that was shipped with the game, without later updates

}  // namespace game
