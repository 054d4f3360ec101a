#pragma once

#include "game/players/targets/DestroyAllEnemiesForTimeTarget.h"

namespace game {

// "destroy_all_squad_for_time:120": like destroy_all_enemies_for_time, but only fighters must be destroyed.
class DestroyAllSquadForTimeTarget : public DestroyAllEnemiesForTimeTarget {
public:
    std::string NameTarget() const override { return NameWithTime(true); }

protected:
    bool IsEmptyEnemy() const override;
};

}  // namespace game
