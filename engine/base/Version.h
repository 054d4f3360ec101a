#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Text.h"

namespace engine {

inline constexpr const char* gameVersion = "1.2.0";  // each release raises it

// Of a program, so that the newer one is greater: "1.10" has the numbers 1 and 10.
inline std::vector<int> VersionNumbers(std::string_view version) {
    std::vector<int> numbers;
    for (const std::string_view number : Split(version, '.'))
        numbers.push_back(ToNumber<int>(number).value_or(0));
    return numbers;
}

}  // namespace engine
