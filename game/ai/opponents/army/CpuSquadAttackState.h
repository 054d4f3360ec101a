#pragma once

#include <memory>
#include <vector>

#include "game/ai/opponents/CpuState.h"

namespace game {
class MapObject;
class Squad;

// Everybody goes for something of an enemy. Each wave wants more squads than the one before.
class CpuSquadAttackState : public CpuState {
public:
    CpuSquadAttackState() : CpuState(&CpuRootState::IsRetreated) {}

protected:
    engine::Task<bool> Act() override;

private:
    bool GuardHome(std::vector<std::shared_ptr<Squad>>& wave) const;  // false: nobody is left to attack
    bool Send(const std::vector<std::shared_ptr<Squad>>& wave) const;
    MapObject* FindTarget() const;  // none
};

}  // namespace game
