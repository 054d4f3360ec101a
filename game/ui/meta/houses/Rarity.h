#pragma once

#include <string>

namespace game {
class InfoUnit;

std::string RarityOf(const InfoUnit& unit);  // as pictures call it: "epic"

}  // namespace game
