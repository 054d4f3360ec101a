#pragma once

#include "game/flow/CurrencyController.h"

namespace game {

// The gold of the castle, which pays for upgrades between battles.
class MetaMoneyController : public CurrencyController<MetaMoneyController> {
public:
    MetaMoneyController();

protected:
    void SaveValue() override;
};

}  // namespace game
