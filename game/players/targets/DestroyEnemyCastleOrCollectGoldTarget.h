#pragma once

#include <cstdint>

#include "game/players/targets/Enemies.h"
#include "game/players/targets/IEndTarget.h"

namespace game {
class MapTargetIronUI;

// "destroy_enemy_castle_or_collect_gold:500": a race. The side whose workers first bring home this much gold wins. The
// player also wins when the enemies' castles are destroyed.
class DestroyEnemyCastleOrCollectGoldTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;
    void OnEnable() override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    bool IsReached() const override;
    bool IsWinCondition() const override;
    std::string NameTarget() const override;
    void SetTargetView(const engine::Ref<MapTargetUI>& view) override;

private:
    static bool HasCollected(const engine::Ref<PlayerController>& player, std::int64_t gold);
    void SetIronText() const;

    std::int64_t goldToCollect = 0;
    EnemyCastles castles;
    engine::Ref<PlayerController> player, enemyPlayer;
    engine::Ref<MapTargetIronUI> targetViewIron;
};

}  // namespace game
