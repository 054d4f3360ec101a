#include "game/players/targets/ReachPointTargetAndSpawnEnemy.h"

#include "engine/base/Error.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "game/battle/BattleManager.h"
#include "game/data/MainGameData.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/Enemies.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Vec3;

void ReachPointTargetAndSpawnEnemy::InitTarget(const MapController& map, const Params& param) {
    ReachPointOnMapTarget::InitTarget(map, param);
    const PlayerController& player = *BattleManager::ThisPlayerController();
    positionTargetPoint = pointTarget->Position();
    model = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(WholeParam(param, 2)));
    if (!model)
        throw engine::Error("Id enemy" + param[2] + " not find");
    count = static_cast<int>(WholeParam(param, 3));
    const int marker = static_cast<int>(WholeParam(param, 4));
    pointFromSpawn = player.FindObjectBySpawnId(marker, true);
    if (!pointFromSpawn)
        pointFromSpawn = player.FindObjectBySpawnId(marker, false);
    if (WholeParam(param, 5) > 0)
        castle = player.FirstCastle();
}

void ReachPointTargetAndSpawnEnemy::OnReach() {
    if (!pointFromSpawn)
        return;
    SpawnEnemies(pointFromSpawn->Position());
    engine::Destroy(pointFromSpawn->Owner());
}

void ReachPointTargetAndSpawnEnemy::SpawnEnemies(Vec3 position) const {
    const std::vector<PlayerController*> enemies = Enemies::Controllers();
    if (!enemies.empty())
        enemies.front()->Start(SpawnObjects(enemies.front(), *model, count, position, positionTargetPoint, castle));
}

engine::Task<> ReachPointTargetAndSpawnEnemy::SpawnObjects(engine::Ref<PlayerController> enemy,
                                                           const ModelSpawnMapObject& model, int count, Vec3 from,
                                                           Vec3 to, engine::Ref<MapObject> castle) {
    constexpr float pauseSeconds = 0.3f;
    constexpr Vec3 stepsAside{-0.3f, 0.3f};
    for (int i = 0; i < count && enemy; ++i) {
        const engine::Ref<MapObject> first =
            &enemy->SpawnObject(model, {.position = from, .firstMove = from + stepsAside});
        co_await engine::RealSeconds(pauseSeconds);
        if (auto* fighter = dynamic_cast<FightUnit*>(first.Get())) {
            if (castle)
                fighter->Squad->AttackAllUnitsTo(*castle, true);
            else
                enemy->SetTargetForMovable(*fighter, {.target = to, .minDistance = 1});
        }
        co_await engine::RealSeconds(pauseSeconds);
    }
}

}  // namespace game
