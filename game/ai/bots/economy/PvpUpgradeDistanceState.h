#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

// Upgrades the attack of archers and mages.
class PvpUpgradeDistanceState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10005; }
};

}  // namespace game
