/*
 * Selects upgrade 10006 for the purchase steps in PvpUpgradeSomeState.
 */
#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

class PvpUpgradeWorkersState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10006; }
};

}  // namespace game
