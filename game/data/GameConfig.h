#pragma once

namespace game {
class Config;

void LoadGameConfig();
Config ShippedConfig();

}  // namespace game
