#pragma once

#include "game/goods/CurrencyController.h"

namespace game {

// The gold of the running battle. It buys units and buildings there, and is gone afterwards.
class MoneyController : public CurrencyController<MoneyController> {
public:
    void StartValue();  // sets the gold with which the player begins
};

}  // namespace game
