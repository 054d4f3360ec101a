#pragma once

namespace game {

void RegisterKit();  // pieces of screens that know the game

}  // namespace game
