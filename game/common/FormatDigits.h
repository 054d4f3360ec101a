#pragma once

#include <string>

#include "foundation/BigInteger.h"

namespace game::FormatDigits {

// Formats gold, prices and rewards: 1.23M, 1.05M. Values up to 1000 are written in full.
std::string Format(const foundation::BigInteger& value);
// Formats the value in units of `digits`: 1234567 in units of 1000000 with the name "M" is "1.23M".
std::string FormatTo(const foundation::BigInteger& value, const foundation::BigInteger& digits, std::string_view name);

}  // namespace game::FormatDigits
