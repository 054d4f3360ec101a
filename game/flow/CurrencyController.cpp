#include "game/flow/CurrencyController.h"

#include <algorithm>

namespace game {

using foundation::BigInteger;

void Currency::SetValue(const BigInteger& value) {
    currency = value;
    onUpdateView.Raise();
}

void Currency::Add(const BigInteger& count) {
    addCurrency.Raise(count);
    SetValue(currency.Value() + count);
    SaveValue();
}

void Currency::Decrement(const BigInteger& count, bool update) {
    currency = std::max(BigInteger(0), BigInteger(currency.Value() - count));
    if (update)
        onUpdateView.Raise();
    SaveValue();
}

}  // namespace game
