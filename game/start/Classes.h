#pragma once

namespace game {

void RegisterStart();  // registers the classes that start the game and change scenes

}  // namespace game
