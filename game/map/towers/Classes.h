#pragma once

namespace game {

void RegisterTowers();

}  // namespace game
