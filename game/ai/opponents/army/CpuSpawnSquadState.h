#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {

// Calls one of the squads that the map gives it.
class CpuSpawnSquadState : public CpuState {
public:
    CpuSpawnSquadState() : CpuState(&CpuRootState::IsSquadSpawn) {}

protected:
    engine::Task<bool> Act() override;
};

}  // namespace game
