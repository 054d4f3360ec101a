#pragma once

#include "game/battle/MoneyController.h"
#include "game/goods/CurrencyViewComponent.h"

namespace game {

class MoneyControllerComponent : public CurrencyViewComponent {
protected:
    Currency& CurrentCurrency() const override { return MoneyController::Get(); }
};

}  // namespace game
