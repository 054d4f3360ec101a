#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace engine {

std::vector<std::string_view> Split(std::string_view text, char separator);  // empty pieces count: always one at least

std::string_view Trimmed(std::string_view text, std::string_view blanks = " \t\r\n");  // without those at both ends

// Nothing when there is more than the number, or less. For int, std::int64_t, float and double.
template <class Number>
std::optional<Number> ToNumber(std::string_view text);

bool SameLetters(std::string_view a, std::string_view b);  // equal but for the case of the letters a to z

std::string_view Nearest(std::string_view name, const std::vector<std::string_view>& known);  // for hints at mistypings

}  // namespace engine
