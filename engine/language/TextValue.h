#pragma once

#include <cstdint>
#include <string>
#include <variant>

namespace engine {

// What is put into the places of a text.
using TextValue = std::variant<std::int64_t, double, float, std::string>;

}  // namespace engine
