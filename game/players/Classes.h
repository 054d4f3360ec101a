#pragma once

namespace game {

void RegisterPlayers();  // what data may name

}  // namespace game
