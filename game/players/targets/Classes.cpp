#include "game/players/targets/Classes.h"

#include "engine/base/Classes.h"
#include "game/players/targets/ControlHpOwnCastleTarget.h"
#include "game/players/targets/DestroyAllBuildingTarget.h"
#include "game/players/targets/DestroyAllSquadForTimeTarget.h"
#include "game/players/targets/DestroyEnemyCastleOrCollectGoldTarget.h"
#include "game/players/targets/DestroyEnemyCastleTarget.h"
#include "game/players/targets/DestroyTarget.h"
#include "game/players/targets/TimeLeftTarget.h"

namespace game {

void RegisterTargets() {
    engine::Classes::Get()
        .Add<DestroyEnemyCastleTarget, IEndTarget>("destroy_enemy_castle")
        .Add<ControlHpOwnCastleTarget, IEndTarget>("hp_castle")
        .Add<DestroyAllEnemiesTarget, IEndTarget>("destroy_all_enemies")
        .Add<DestroyAllBuildingTarget, IEndTarget>("destroy_all_buildings")
        .Add<DestroyTarget, IEndTarget>("destroy_target")
        .Add<DestroyAllSquadForTimeTarget, IEndTarget>("destroy_all_squad_for_time")
        .Add<DestroyAllEnemiesForTimeTarget, IEndTarget>("destroy_all_enemies_for_time")
        .Add<TimeLeftTarget, IEndTarget>("time_left")
        .Add<DestroyEnemyCastleOrCollectGoldTarget, IEndTarget>("destroy_enemy_castle_or_collect_gold");
}

}  // namespace game
