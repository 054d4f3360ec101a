#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Waits for three seconds in all.
class CpuMainAttackState : public CpuState {
public:
    CpuMainAttackState() : CpuState(&CpuRootState::IsEndPatrol) {}

protected:
    engine::Task<bool> Act() override;

private:
    float time = 0;  // seconds, over all visits
};

}  // namespace game
