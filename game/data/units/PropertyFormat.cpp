/*
 * Turns values into menu texts. The derived formats convert the value or add a unit, and leave the
 * rounding to PropertyFormat.
 */
#include "game/data/units/PropertyFormat.h"

#include <cmath>

#include "engine/language/Culture.h"
#include "engine/language/Decimal.h"
#include "engine/translations/TextTable.h"

namespace game {

std::string PropertyFormat::Format(float value) const {
    // Also reached from FormatAttackSpeed: a value of 0 makes 1 / value infinite.
    if (!std::isfinite(value))
        return "∞";
    std::string text;
    engine::Decimal(static_cast<float>(std::nearbyint(value * 100.0) / 100))  // rounds 0.125 to 0.12
        .AppendPlain(text, engine::Culture::Of("de").Point());
    return text;
}

std::string FormatAttackSpeed::Format(float value) const {
    // 0.4 seconds between two hits are shown as "2,5".
    return PropertyFormat::Format(1 / value) + " " + engine::TextTable::Get().Find("ATTACK_IN_SEC");
}

std::string FormatSec::Format(float value) const {
    return PropertyFormat::Format(value) + " " + engine::TextTable::Get().Find("PER_SEC");
}

}  // namespace game
