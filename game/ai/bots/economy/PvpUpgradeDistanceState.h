#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

// Buys the upgrade for archers, mages and others who act from a distance.
class PvpUpgradeDistanceState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10005; }
};

}  // namespace game
