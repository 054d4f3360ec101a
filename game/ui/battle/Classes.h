#pragma once

namespace game {

void RegisterBattleScreen();  // what data may name

}  // namespace game
