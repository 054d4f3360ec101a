#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Squads with nothing to do strike back at attackers near them.
class CpuReturnAttackState : public CpuState {
public:
    CpuReturnAttackState() : CpuState(&CpuRootState::IsReturnAttack) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
