#pragma once

namespace game {

void RegisterChests();

}  // namespace game
