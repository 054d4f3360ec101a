#pragma once

#include <cstdint>
#include <string>
#include <variant>

namespace engine {

// A value that replaces a placeholder in a text.
using TextValue = std::variant<std::int64_t, double, float, std::string>;

}  // namespace engine
