/*
 * Makes crystals a saved currency with one shared instance, which replaces the icon, sound and
 * shortage text of gold with its own.
 */
#pragma once

#include "game/goods/SavedCurrency.h"

namespace game {

class CrystalController : public CurrencyController<CrystalController, SavedCurrency> {
public:
    CrystalController() : CurrencyController("crystall") {}

    std::string Icon() const override { return "sprites/icons/crystal"; }
    std::string_view Sound() const override { return "crystal"; }
    std::string Shortage(const foundation::BigInteger& missing) const override;
};

}  // namespace game
