#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Sends a squad that has nothing to do for a walk.
class CpuMoveUnitState : public CpuState {
public:
    CpuMoveUnitState() : CpuState(&CpuRootState::IsMove) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
