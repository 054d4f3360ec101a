#pragma once

#include <string_view>

namespace engine {

bool SameLetters(std::string_view a, std::string_view b);  // equal but for the case of the letters a to z

}  // namespace engine
