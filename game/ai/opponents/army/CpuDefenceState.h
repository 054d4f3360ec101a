/*
 * Sends all squads against one random attacker and then sets IsDefence.
 */
#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

class CpuDefenceState : public CpuState {
public:
    CpuDefenceState() : CpuState(&CpuRootState::IsDefence) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
