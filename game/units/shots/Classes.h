#pragma once

namespace game {

void RegisterShots();

}  // namespace game
