/*
 * Makes a saved currency with its own icon and shortage text; the sound is inherited, not
 * overridden.
 */
#pragma once

#include "game/goods/SavedCurrency.h"

namespace game {

class PerksController : public CurrencyController<PerksController, SavedCurrency> {
public:
    PerksController() : CurrencyController("count_percs") {}

    std::string Icon() const override { return "sprites/icons/points"; }
    std::string Shortage(const foundation::BigInteger& missing) const override;
};

}  // namespace game
