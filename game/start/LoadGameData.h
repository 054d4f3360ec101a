#pragma once

namespace game {

void LoadGameData();

}  // namespace game
