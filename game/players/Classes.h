#pragma once

namespace game {

void RegisterPlayers();  // registers the player classes that data can name

}  // namespace game
