#pragma once

#include <algorithm>
#include <cstdint>

#include "game/goods/SavedCurrency.h"

namespace game {

// The gold of the castle, which pays for upgrades between battles.
class MetaMoneyController : public CurrencyController<MetaMoneyController, SavedCurrency> {
public:
    MetaMoneyController() : CurrencyController("money") {}

    // Gold from watching an ad that the counter doesn't show yet: its coins fly there when the menu opens. The player
    // already has it.
    std::int64_t PreparedFlyCoins = 0;
    void FlyCoins(std::int64_t amount) { PreparedFlyCoins += amount; }  // call it after Add
    void Show(std::int64_t amount) {
        PreparedFlyCoins -= amount;
        onUpdateView.Raise();
    }
    foundation::BigInteger ShownValue() const override {
        return std::max<foundation::BigInteger>(DirectValue() - PreparedFlyCoins, 0);
    }
};

}  // namespace game
