#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Lets squads that have nothing to do attack nearby attackers.
class CpuReturnAttackState : public CpuState {
public:
    CpuReturnAttackState() : CpuState(&CpuRootState::IsReturnAttack) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
