#include "game/common/FormatDigits.h"

#include <algorithm>
#include <iterator>

namespace game::FormatDigits {

std::string Format(const foundation::BigInteger& value) {
    constexpr const char* names[] = {"K", "M", "B", "T", "KD", "KV", "SK", "SS", "ST", "SY", "YY"};  // 1000 each
    std::string full = value.ToString();
    if (value <= 1000)
        return full;

    // A round million is still 1000K: a step begins above its number.
    const foundation::BigInteger below = value - 1;
    const std::size_t step = std::min((below.ToString().size() - 1) / 3, std::size(names));
    const std::size_t whole = full.size() - 3 * step;
    const std::string fraction = full.substr(whole, 2);
    return full.substr(0, whole) + (fraction == "00" ? "" : "." + fraction) + names[step - 1];
}

}  // namespace game::FormatDigits
