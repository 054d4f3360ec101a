#pragma once

namespace game {

void RegisterBattleScreen();

}  // namespace game
