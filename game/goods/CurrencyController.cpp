/*
 * Changes an amount of money and tells the screens. Add raises addCurrency and then goes through
 * GiveBack, which sets the sum, raises onUpdateView and saves.
 */
#include "game/goods/CurrencyController.h"

#include <algorithm>

#include "engine/translations/TextTable.h"
#include "game/common/FormatDigits.h"

namespace game {

using foundation::BigInteger;

std::string Currency::FormatCurrency() const { return FormatDigits::Format(ShownValue()); }

std::string Currency::Shortage(const BigInteger& missing) const {
    return engine::TextTable::Get().Find("NO_MONEY_TITLE", {FormatDigits::Format(missing)});
}

void Currency::SetValue(const BigInteger& value) {
    currency = value;
    onUpdateView.Raise();
}

void Currency::Add(const BigInteger& count) {
    addCurrency.Raise(count);
    GiveBack(count);
}

void Currency::GiveBack(const BigInteger& count) {
    SetValue(currency.Value() + count);
    SaveValue();
}

void Currency::Decrement(const BigInteger& count, bool update) {
    // Stops at 0: taking 50 from 30 leaves 0, not -20.
    currency = std::max(BigInteger(0), BigInteger(currency.Value() - count));
    // Without `update`, listeners of onUpdateView hear nothing of this payment.
    if (update)
        onUpdateView.Raise();
    SaveValue();
}

}  // namespace game
