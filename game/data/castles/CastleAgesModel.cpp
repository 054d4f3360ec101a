#include "game/data/castles/CastleAgesModel.h"

#include "engine/base/Archive.h"

namespace game {

void LockUpgrade::Describe(engine::Archive& archive) { archive("id_upgrade", IdUpgrade)("max_level", MaxLevel); }

void CastleAgesModel::Describe(engine::Archive& archive) {
    archive("id", Id)("hp", Hp)("price_upgrade", PriceUpgrade)("cool_down", CoolDown)("count_workers", CountWorkers)(
        "count_towers", CountTowers)("count_units", CountUnits)("count_slots", CountSlots)(
        "min_count_enemy_wave", MinCountEnemyWave)("max_count_enemy_wave", MaxCountEnemyWave)("lock_units", LockUnits)(
        "lock_upgrade", LockUpgrade);
}

void LockUpgradesByLevelTownhall::Describe(engine::Archive& archive) {
    archive("level_townhall", LevelTownhall)("lock_level", LockLevel);
}

}  // namespace game
