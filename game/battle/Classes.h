#pragma once

namespace game {

void RegisterBattle();  // all of a battle that data may name

}  // namespace game
