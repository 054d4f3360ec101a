#pragma once

namespace game {

void RegisterMap();  // what the maps are made of, as data may name it

}  // namespace game
