#pragma once

#include <string>

namespace game {
class ModelSpawnMapObject;

std::string RarityOf(const ModelSpawnMapObject& card);  // as the names of sprites spell it, such as "epic"

}  // namespace game
