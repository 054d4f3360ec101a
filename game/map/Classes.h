#pragma once

namespace game {

void RegisterMap();  // registers the components of maps, so that data can name them

}  // namespace game
