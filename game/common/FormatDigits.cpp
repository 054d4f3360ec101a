#include "game/common/FormatDigits.h"

#include <iterator>

namespace game::FormatDigits {

std::string Format(const foundation::BigInteger& value) {
    constexpr std::string_view names[] = {"K", "M", "B", "T", "KD", "KV", "SK", "SS", "ST", "SY", "YY"};
    if (value <= 1000)
        return value.ToString();
    // A round million is still written as 1000K: a unit is only used above its own value.
    foundation::BigInteger digits = 1000;
    const std::string_view* name = std::begin(names);
    for (; name + 1 != std::end(names) && value > digits * 1000; ++name)
        digits *= 1000;
    return FormatTo(value, digits, *name);
}

std::string FormatTo(const foundation::BigInteger& value, const foundation::BigInteger& digits, std::string_view name) {
    const std::string full = value.ToString();
    const std::size_t whole = (value / digits).ToString().size();
    const std::string fraction = full.substr(whole, 2);
    return full.substr(0, whole) + (fraction == "00" ? "" : "." + fraction).append(name);
}

}  // namespace game::FormatDigits
