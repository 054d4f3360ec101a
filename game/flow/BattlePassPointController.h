#pragma once

#include "game/flow/SavedCurrency.h"

namespace game {

// Points that were earned between two seasons, for the next pass.
class BattlePassPointController : public SavedCurrency, public Singleton<BattlePassPointController> {
public:
    BattlePassPointController() : SavedCurrency("battle_pass_point") {}
};

}  // namespace game
