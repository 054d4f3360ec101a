#pragma once

#include "game/flow/CurrencyController.h"

namespace game {

// The gold of the running battle. It buys units and buildings there, and nobody keeps it.
class MoneyController : public CurrencyController<MoneyController> {
public:
    void StartValue();  // what the battle gives its player to begin with
};

}  // namespace game
