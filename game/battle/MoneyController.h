#pragma once

#include "game/goods/CurrencyController.h"

namespace game {

// The gold that the player at this device has in the running battle.
class MoneyController : public CurrencyController<MoneyController> {
public:
    void StartValue();
};

}  // namespace game
