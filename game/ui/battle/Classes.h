#pragma once

namespace game {

void RegisterBattleScreen();  // registers the classes of the battle screen that data can name

}  // namespace game
