#pragma once

#include <memory>
#include <vector>

#include "game/ai/opponents/CpuState.h"

namespace game {
class MapObject;
class Squad;

// Attacks a random enemy object with the squads that aren't needed at home. After an attack, the opponent waits for a
// larger army, up to a limit.
class CpuSquadAttackState : public CpuState {
public:
    CpuSquadAttackState() : CpuState(&CpuRootState::IsRetreated) {}

protected:
    engine::Task<bool> Act() override;

private:
    // False: all squads must defend the castle.
    bool GuardHome(std::vector<std::shared_ptr<Squad>>& wave) const;
    bool Send(const std::vector<std::shared_ptr<Squad>>& wave) const;
    MapObject* FindTarget() const;
};

}  // namespace game
