#pragma once

namespace game {

void RegisterPlayers();

}  // namespace game
