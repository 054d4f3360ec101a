#pragma once

#include "game/ai/opponents/CpuState.h"

namespace game {
class MapObject;

// Everybody goes for something of an enemy. Each wave wants more squads than the one before.
class CpuSquadAttackState : public CpuState {
public:
    CpuSquadAttackState() : CpuState(&CpuRootState::IsRetreated) {}

protected:
    engine::Task<bool> Act() override;

private:
    bool SendWave() const;
    MapObject* FindTarget() const;  // none
};

}  // namespace game
