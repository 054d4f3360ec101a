#pragma once

#include <memory>
#include <vector>

#include "game/ai/opponents/CpuState.h"

namespace game {
class MapObject;
class Squad;

// Sends all squads to attack a random enemy object. Each wave needs more squads than the one before.
class CpuSquadAttackState : public CpuState {
public:
    CpuSquadAttackState() : CpuState(&CpuRootState::IsRetreated) {}

protected:
    engine::Task<bool> Act() override;

private:
    // Sends squads against intruders; returns false if none are left for the attack.
    bool GuardHome(std::vector<std::shared_ptr<Squad>>& wave) const;
    bool Send(const std::vector<std::shared_ptr<Squad>>& wave) const;
    MapObject* FindTarget() const;  // null if there is nothing to attack
};

}  // namespace game
