/*
 * Sends the fighters of all squads to one shelter, then sets IsRetreated.
 */
#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

class CpuRetreatState : public CpuState {
public:
    CpuRetreatState() : CpuState(&CpuRootState::IsRetreated) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
