#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Waits until the graph has something to do.
class CpuIdleState : public CpuState {
public:
    CpuIdleState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;
};

// These states do nothing either; graphs use them to connect transitions.
class CpuEvolutionState : public CpuIdleState {};
class CpuUseCastleUpgradeState : public CpuIdleState {};

}  // namespace game
