#pragma once

#include <string>
#include <string_view>
#include <vector>

// Writes large amounts as short texts, such as 1.5k or 2.35M.
namespace foundation::AmountUtils {

constexpr std::string_view DefaultFormat = "{0:0.##}{1}";

// Sets the suffixes in the player's language, separated by bars: "|k|M". The first one is empty, because numbers
// below 1,000 have no suffix. An empty text changes nothing.
void SetupMultipliersFromString(std::string_view multipliersStr);
const std::vector<std::string>& GetMultipliers(bool useDefaultMultipliers);

std::string ToPrettyString(double amount, bool truncate = false, std::string_view format = DefaultFormat,
                           bool useDefaultMultipliers = false);

}  // namespace foundation::AmountUtils
