#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Sends all squads against one of the attackers.
class CpuDefenceState : public CpuState {
public:
    CpuDefenceState() : CpuState(&CpuRootState::IsDefence) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
