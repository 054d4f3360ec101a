#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace engine {

// Also returns empty pieces, so there is always at least one.
std::vector<std::string_view> Split(std::string_view text, char separator);

std::string_view Trimmed(std::string_view text, std::string_view blanks = " \t\r\n");

// For int, std::int64_t, float and double. Returns nothing if the text isn't exactly such a number.
template <class Number>
std::optional<Number> ToNumber(std::string_view text);

bool SameLetters(std::string_view a, std::string_view b);  // ignores the case of a to z

// Returns the known name that is most similar to `name`, for messages about a spelling mistake.
std::string_view Nearest(std::string_view name, const std::vector<std::string_view>& known);

}  // namespace engine
