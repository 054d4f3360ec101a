#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Buys upgrades for workers and fighters with the gold that is left. OrderBotUpgradeId in the configuration sets the
// order.
class CpuUseUpgradeState : public CpuState {
public:
    CpuUseUpgradeState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
