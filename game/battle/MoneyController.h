#pragma once

#include "game/goods/CurrencyController.h"

namespace game {

// The gold of the running battle. It buys units and buildings there, and nobody keeps it.
class MoneyController : public CurrencyController<MoneyController> {
public:
    void StartValue();  // what the battle gives its player to begin with
};

}  // namespace game
