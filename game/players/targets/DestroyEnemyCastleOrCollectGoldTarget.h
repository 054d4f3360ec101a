#pragma once

#include <cstdint>

#include "game/players/targets/Enemies.h"
#include "game/players/targets/IEndTarget.h"

namespace game {
class MapTargetIronUI;

// "destroy_enemy_castle_or_collect_gold:500": whose workers bring home that much gold first, wins. So does the player
// when the enemy's castle falls.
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
