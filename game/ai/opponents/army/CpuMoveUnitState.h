#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Sends a fighter that isn't attacked to a random place, unless enemies are near the castle.
class CpuMoveUnitState : public CpuState {
public:
    CpuMoveUnitState() : CpuState(&CpuRootState::IsMove) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
