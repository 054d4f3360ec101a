#pragma once

#include "engine/base/Numbers.h"
#include "engine/core/Task.h"
#include "game/players/targets/ReachPointOnMapTarget.h"

namespace game {
class MapObject;
class ModelSpawnMapObject;
class PlayerController;

// "reach_target_and_spawn_enemy:900001:303:2:900002:1": like reach_target, but reaching the point also spawns enemies:
// 2 squads of record 303 at the object with the spawnId 900002. They attack the player's castle if the last number is
// 1, and march to the point if it is 0.
class ReachPointTargetAndSpawnEnemy : public ReachPointOnMapTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override;

protected:
    void OnReach() override;

private:
    void SpawnEnemies(engine::Vec3 position) const;
    static engine::Task<> SpawnObjects(engine::Ref<PlayerController> enemy, const ModelSpawnMapObject& model, int count,
                                       engine::Vec3 from, engine::Vec3 to, engine::Ref<MapObject> castle);

    const ModelSpawnMapObject* model = nullptr;
    int count = 0;
    engine::Vec3 positionTargetPoint;
    engine::Ref<MapObject> pointFromSpawn, castle;  // castle: null if they march to the point
};

}  // namespace game
