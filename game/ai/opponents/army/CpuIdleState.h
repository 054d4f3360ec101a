#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

class CpuIdleState : public CpuState {
public:
    CpuIdleState() : CpuState(nullptr) {}

protected:
    engine::Task<bool> Act() override;
};

// States that do nothing. Graphs can use them to connect transitions.
class CpuEvolutionState : public CpuIdleState {};
class CpuUseCastleUpgradeState : public CpuIdleState {};

}  // namespace game
