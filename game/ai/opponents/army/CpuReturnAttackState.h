#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// If a squad has a fighter without a target, the whole squad attacks one of the player's attackers nearby.
class CpuReturnAttackState : public CpuState {
public:
    CpuReturnAttackState() : CpuState(&CpuRootState::IsReturnAttack) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
