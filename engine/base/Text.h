#pragma once

#include <string_view>
#include <vector>

namespace engine {

std::vector<std::string_view> Split(std::string_view text, char separator);  // empty pieces count: always one at least

bool SameLetters(std::string_view a, std::string_view b);  // equal but for the case of the letters a to z

std::string_view Nearest(std::string_view name, const std::vector<std::string_view>& known);  // for hints at mistypings

}  // namespace engine
