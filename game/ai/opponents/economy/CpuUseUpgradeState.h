#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Buys upgrades for workers and fighters, in the order of OrderBotUpgradeId in the configuration.
class CpuUseUpgradeState : public CpuState {
public:
    CpuUseUpgradeState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
