#pragma once

namespace game {

void RegisterTowers();  // whatever guards a place

}  // namespace game
