#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Sends squads with idle fighters against attackers near them.
class CpuReturnAttackState : public CpuState {
public:
    CpuReturnAttackState() : CpuState(&CpuRootState::IsReturnAttack) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
