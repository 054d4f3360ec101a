#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Buys the next age of the castle when the limit of squads is reached. The graph's parameter E limits how many ages it
// buys in a battle.
class CpuUseFastUpgradeState : public CpuState {
public:
    CpuUseFastUpgradeState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;

private:
    int countUpgradeCastle = 0;
};

}  // namespace game
