#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Better picks, swords and bows for what its squads leave in the purse; the configuration says what comes first.
class CpuUseUpgradeState : public CpuState {
public:
    CpuUseUpgradeState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
