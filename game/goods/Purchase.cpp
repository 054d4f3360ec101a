/*
 * Checks and carries out a purchase: Buy asks WhyNot and isOffered, takes each price, calls grant
 * and then saves, so that the save includes the goods.
 */
#include "game/goods/Purchase.h"

#include <algorithm>

#include "game/goods/CurrencyController.h"
#include "game/progress/Saves.h"

namespace game {

using foundation::BigInteger;

BigInteger Price::Missing() const { return std::max(BigInteger(0), BigInteger(amount - money->DirectValue())); }

std::string Purchase::WhyNot() const {
    if (!refusal.empty())
        return refusal;
    // Only the first price that falls short is reported.
    for (const Price& price : prices)
        if (const BigInteger missing = price.Missing(); missing > 0)
            return price.money->Shortage(missing);
    return {};
}

bool Purchase::Buy() const {
    if (!WhyNot().empty() || !isOffered())
        return false;
    for (const Price& price : prices)
        price.money->Decrement(price.amount, true);
    grant();
    Saves::Get().Save();
    return true;
}

}  // namespace game
