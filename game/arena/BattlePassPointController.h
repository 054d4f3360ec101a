#pragma once

#include "game/goods/SavedCurrency.h"

namespace game {

// Points that were earned between two seasons, for the next pass.
class BattlePassPointController : public CurrencyController<BattlePassPointController, SavedCurrency> {
public:
    BattlePassPointController() : CurrencyController("battle_pass_point") {}
};

}  // namespace game
