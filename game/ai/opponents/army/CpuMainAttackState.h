#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Does nothing until the opponent has been in this state for three seconds in all, over several visits.
class CpuMainAttackState : public CpuState {
public:
    CpuMainAttackState() : CpuState(&CpuRootState::IsEndPatrol) {}

protected:
    engine::Task<bool> Act() override;

private:
    float time = 0;
};

}  // namespace game
