#pragma once

#include "game/players/targets/Enemies.h"
#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_enemy_castle": all of them. When they have fallen, there is nothing left to fight for.
class DestroyEnemyCastleTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override { castles.Find(); }
    bool IsDecided() const override { return !castles.AnyStands(); }
    std::string NameTarget() const override;

private:
    EnemyCastles castles;
};

}  // namespace game
