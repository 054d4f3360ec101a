#pragma once

namespace game {

void RegisterUnits();  // what all map objects are made of, as data may name it

}  // namespace game
