#pragma once

#include "game/goods/SavedCurrency.h"

namespace game {

// Points that the player has earned between two seasons. They are added to the next battle pass.
class BattlePassPointController : public CurrencyController<BattlePassPointController, SavedCurrency> {
public:
    BattlePassPointController() : CurrencyController("battle_pass_point") {}
};

}  // namespace game
