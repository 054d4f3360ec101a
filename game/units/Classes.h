#pragma once

namespace game {

void RegisterUnits();

}  // namespace game
