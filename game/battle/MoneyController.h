#pragma once

#include "game/goods/CurrencyController.h"

namespace game {

// The gold of the running battle.
class MoneyController : public CurrencyController<MoneyController> {
public:
    void StartValue();
};

}  // namespace game
