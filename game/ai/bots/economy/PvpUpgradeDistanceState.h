#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

// Upgrades the archers' attack.
class PvpUpgradeDistanceState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10005; }
};

}  // namespace game
