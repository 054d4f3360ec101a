#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Sends each squad in which a fighter has no target against an attacker near that fighter.
class CpuReturnAttackState : public CpuState {
public:
    CpuReturnAttackState() : CpuState(&CpuRootState::IsReturnAttack) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
