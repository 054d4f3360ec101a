#pragma once

namespace game {
class Config;

void LoadGameConfig();
Config ShippedConfig();  // the "config.json" that was shipped with the game, without later updates

}  // namespace game
