#include "game/players/targets/Classes.h"

#include "engine/base/Classes.h"
#include "game/players/targets/BuildArcherAndMeleeTarget.h"
#include "game/players/targets/BuildWarehouseAndCaveTarget.h"
#include "game/players/targets/CollectGoldTarget.h"
#include "game/players/targets/ControlHpOwnCastleTarget.h"
#include "game/players/targets/DestroyAllBuildingTarget.h"
#include "game/players/targets/DestroyAllSquadForTimeTarget.h"
#include "game/players/targets/DestroyEnemyCastleOrCollectGoldTarget.h"
#include "game/players/targets/DestroyEnemyCastleTarget.h"
#include "game/players/targets/DestroyTarget.h"
#include "game/players/targets/EmptyCaveGoldTarget.h"
#include "game/players/targets/MapTargetIronUI.h"
#include "game/players/targets/MapTargetUI.h"
#include "game/players/targets/ReachPointTargetAndSpawnEnemy.h"
#include "game/players/targets/SpawnCountSomeTarget.h"
#include "game/players/targets/SpawnSquadTarget.h"
#include "game/players/targets/TimeLeftTarget.h"
#include "game/players/targets/UpgradeAgeTarget.h"

namespace game {

void RegisterTargets() {
    engine::Classes::Get()
        .Add<MapTargetIronUI, MapTargetUI>()
        .Add<DestroyEnemyCastleTarget, IEndTarget>("destroy_enemy_castle")
        .Add<ControlHpOwnCastleTarget, IEndTarget>("hp_castle")
        .Add<DestroyAllEnemiesTarget, IEndTarget>("destroy_all_enemies")
        .Add<DestroyAllBuildingTarget, IEndTarget>("destroy_all_buildings")
        .Add<DestroyTarget, IEndTarget>("destroy_target")
        .Add<DestroyAllSquadForTimeTarget, IEndTarget>("destroy_all_squad_for_time")
        .Add<DestroyAllEnemiesForTimeTarget, IEndTarget>("destroy_all_enemies_for_time")
        .Add<TimeLeftTarget, IEndTarget>("time_left")
        .Add<DestroyEnemyCastleOrCollectGoldTarget, IEndTarget>("destroy_enemy_castle_or_collect_gold")
        .Add<BuildWarehouseAndCaveTarget, IEndTarget>("warehouse_and_cave")
        .Add<BuildArcherAndMeleeTarget, IEndTarget>("spawn_melee_and_archer")
        .Add<SpawnSquadTarget, IEndTarget>("spawn_squad")
        .Add<SpawnCountSomeTarget, IEndTarget>("build")
        .Add<CollectGoldTarget, IEndTarget>("collect_gold")
        .Add<UpgradeAgeTarget, IEndTarget>("upgrade_age")
        .Add<EmptyCaveGoldTarget, IEndTarget>("empty_cave")
        .Add<ReachPointOnMapTarget, IEndTarget>("reach_target")
        .Add<ReachPointTargetAndSpawnEnemy, IEndTarget>("reach_target_and_spawn_enemy");
}

}  // namespace game
