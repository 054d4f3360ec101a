#pragma once

#include <cstdint>
#include <string>
#include <variant>

namespace engine {

using TextValue = std::variant<std::int64_t, double, float, std::string>;

}  // namespace engine
