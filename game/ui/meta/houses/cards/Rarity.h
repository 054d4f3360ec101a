#pragma once

#include <string>

namespace game {
class ModelSpawnMapObject;

std::string RarityOf(const ModelSpawnMapObject& card);  // as pictures call it: "epic"

}  // namespace game
