#pragma once

namespace game {

void RegisterHouses();

}  // namespace game
