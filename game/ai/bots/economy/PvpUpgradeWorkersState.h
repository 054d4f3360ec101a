#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

// Upgrades the workers, so that they dig faster.
class PvpUpgradeWorkersState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10006; }
};

}  // namespace game
