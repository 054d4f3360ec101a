#pragma once

namespace game {

void RegisterMap();

}  // namespace game
