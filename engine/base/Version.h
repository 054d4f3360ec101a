#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Text.h"

namespace engine {

inline constexpr const char* gameVersion = "1.2.0";

// Splits a program's version into numbers, which compare correctly: "1.10" becomes 1 and 10, and is newer than "1.9".
inline std::vector<int> VersionNumbers(std::string_view version) {
    std::vector<int> numbers;
    for (const std::string_view number : Split(version, '.'))
        numbers.push_back(ToNumber<int>(number).value_or(0));
    return numbers;
}

}  // namespace engine
