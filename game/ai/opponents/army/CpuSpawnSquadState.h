#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Buys one of the squads that the castle's record lists for the computer.
class CpuSpawnSquadState : public CpuState {
public:
    CpuSpawnSquadState() : CpuState(&CpuRootState::IsDoneWithSquad) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
