#pragma once

#include "game/flow/SavedCurrency.h"

namespace game {

// The gold of the castle, which pays for upgrades between battles.
class MetaMoneyController : public SavedCurrency, public Singleton<MetaMoneyController> {
public:
    MetaMoneyController() : SavedCurrency("money") {}
};

}  // namespace game
