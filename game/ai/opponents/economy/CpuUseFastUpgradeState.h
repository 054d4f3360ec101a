#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Whose castle feeds no more squads, and who has gold left, has a bigger one built: "E" of them in a
// battle.
class CpuUseFastUpgradeState : public CpuState {
public:
    CpuUseFastUpgradeState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;

private:
    int countUpgradeCastle = 0;
};

}  // namespace game
