#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Buys the next age of the castle when the limit of squads is reached. E, a parameter of the opponent's state graph
// (FsmData), limits how many ages this state buys in a battle.
class CpuUseFastUpgradeState : public CpuState {
public:
    CpuUseFastUpgradeState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;

private:
    int countUpgradeCastle = 0;
};

}  // namespace game
