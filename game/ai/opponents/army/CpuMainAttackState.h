#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Only waits. IsEndPatrol is set after some seconds in this state, counted over several visits.
class CpuMainAttackState : public CpuState {
public:
    CpuMainAttackState() : CpuState(&CpuRootState::IsEndPatrol) {}

protected:
    engine::Task<bool> Act() override;

private:
    float time = 0;
};

}  // namespace game
