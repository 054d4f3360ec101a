#pragma once

namespace game {

void RegisterBattle();

}  // namespace game
