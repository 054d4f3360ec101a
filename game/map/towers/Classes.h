#pragma once

namespace game {

void RegisterTowers();  // registers the components of towers, so that data can name them

}  // namespace game
