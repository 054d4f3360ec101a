#pragma once

#include "game/flow/CurrencyViewComponent.h"
#include "game/flow/MoneyController.h"

namespace game {

class MoneyControllerComponent : public CurrencyViewComponent {
protected:
    Currency& CurrentCurrency() const override { return MoneyController::Get(); }
};

}  // namespace game
