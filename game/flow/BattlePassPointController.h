#pragma once

#include "game/flow/SavedCurrency.h"

namespace game {

// What battles earn for the season's pass.
class BattlePassPointController : public SavedCurrency, public Singleton<BattlePassPointController> {
public:
    BattlePassPointController() : SavedCurrency("battle_pass_point") {}
};

}  // namespace game
