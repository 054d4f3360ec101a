/*
 * Selects upgrade 10004 for the purchase steps in PvpUpgradeSomeState.
 */
#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

class PvpUpgradeMeleeState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10004; }
};

}  // namespace game
