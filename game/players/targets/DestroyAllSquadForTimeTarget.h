#pragma once

#include "game/players/targets/DestroyAllEnemiesForTimeTarget.h"

namespace game {

// "destroy_all_squad_for_time:120": fighters alone.
class DestroyAllSquadForTimeTarget : public DestroyAllEnemiesForTimeTarget {
public:
    std::string NameTarget() const override { return NameWithTime(true); }

protected:
    bool IsEmptyEnemy() const override;
};

}  // namespace game
