#pragma once

namespace game {

void RegisterArenaScreens();

}  // namespace game
