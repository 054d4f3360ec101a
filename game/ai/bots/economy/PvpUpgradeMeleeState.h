#pragma once

#include "game/ai/bots/economy/PvpUpgradeSomeState.h"

namespace game {

// Upgrades the melee fighters' attack.
class PvpUpgradeMeleeState : public PvpUpgradeSomeState {
protected:
    int GetIdUpgrade() const override { return 10004; }
};

}  // namespace game
