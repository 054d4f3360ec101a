/*
 * Shortens an amount by dividing it by 1,000 until it is below 1,000 or the suffixes run out, then
 * formats it with the matching suffix. The suffixes set for the player's language are shared
 * state, and the built-in ones stand in while none are set.
 */
#include "foundation/AmountUtils.h"

#include <cmath>

#include "engine/base/Singles.h"
#include "engine/base/Text.h"
#include "engine/language/Format.h"

namespace foundation::AmountUtils {
namespace {

constexpr std::string_view BaseMultipliers = "|k|M|G|T|P|E|Z|Y|kY|MY|GY|TY|PY|EY|ZY|YY|kYY|MYY|GYY|TYY|PYY|EYY|ZYY|YYY";

std::vector<std::string> ReadMultipliers(std::string_view text) {
    const std::vector<std::string_view> pieces = engine::Split(text, '|');
    return {pieces.begin(), pieces.end()};
}

struct Multipliers {
    std::vector<std::string> own;
};

}  // namespace

void SetupMultipliersFromString(std::string_view multipliersStr) {
    if (!multipliersStr.empty())
        engine::Singles::Now().Of<Multipliers>().own = ReadMultipliers(multipliersStr);
}

const std::vector<std::string>& GetMultipliers(bool useDefaultMultipliers) {
    static const std::vector<std::string> defaultMultipliers = ReadMultipliers(BaseMultipliers);
    const std::vector<std::string>& own = engine::Singles::Now().Of<Multipliers>().own;
    // The result is never empty, so ToPrettyString can always read a suffix.
    return useDefaultMultipliers || own.empty() ? defaultMultipliers : own;
}

std::string ToPrettyString(double amount, bool truncate, std::string_view format, bool useDefaultMultipliers) {
    const std::vector<std::string>& multipliers = GetMultipliers(useDefaultMultipliers);
    if (amount < 1000)
        return engine::Format("{0:0.}", {amount});
    double value = truncate ? std::trunc(amount) : amount;
    std::size_t i = 0;
    // 1,234,567 takes two steps to 1.234567 with suffix M. At the last suffix the loop stops, and
    // the number before it may exceed 1,000.
    for (; value >= 1000 && i + 1 < multipliers.size(); ++i)
        value *= 0.001;
    return engine::Format(format, {value, multipliers[i]}, engine::Culture::Invariant());
}

}  // namespace foundation::AmountUtils
