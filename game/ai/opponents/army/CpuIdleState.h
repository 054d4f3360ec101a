#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Looks what to do next.
class CpuIdleState : public CpuState {
public:
    CpuIdleState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;
};

// These states leave everything as it is, and wait for a way out.
class CpuEvolutionState : public CpuIdleState {};
class CpuUseCastleUpgradeState : public CpuIdleState {};

}  // namespace game
