#pragma once

#include "game/players/targets/Enemies.h"
#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_enemy_castle": all enemy castles must be destroyed. Earlier goals that are still open are then dropped.
class DestroyEnemyCastleTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override { castles.Find(); }
    bool IsDecided() const override { return !castles.AnyStands(); }
    std::string NameTarget() const override;

private:
    EnemyCastles castles;
};

}  // namespace game
