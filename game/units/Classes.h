#pragma once

namespace game {

void RegisterUnits();  // registers the components of map objects, so that data can name them

}  // namespace game
