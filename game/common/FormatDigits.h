#pragma once

#include <string>

#include "foundation/BigInteger.h"

namespace game::FormatDigits {

// Gold, prices and rewards as the game writes them: 1.23M, 1.05M, 1M. Up to 1000 in full.
std::string Format(const foundation::BigInteger& value);
// In steps of `digits`, which have that name.
std::string FormatTo(const foundation::BigInteger& value, const foundation::BigInteger& digits, std::string_view name);

}  // namespace game::FormatDigits
