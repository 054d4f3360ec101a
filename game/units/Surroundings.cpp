#include "game/units/Surroundings.h"

#include <algorithm>
#include <limits>

#include "engine/data/Log.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/Vector2Extension.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

bool CanMeasure(const MapObject& center) {
    if (!center.Exists())
        engine::Log(engine::LogLevel::Error, "ForObjectInRadius: current transform is null");
    return center.Exists();
}

void Collect(const MapObject& center, float radius, Whose whose, engine::Vec2 point,
             const ConditionFindObjectInRadius& condition, std::vector<MapObject*>& found) {
    const PlayerController* owner = center.AttachedPlayerController.Get();
    if (!owner || !owner->Member)
        return;
    if (whose == Whose::Mine)
        owner->Grid().Collect(point, radius, found);
    else
        for (const auto& player : BattleManager::Players())
            if (player->PlayerController && player->IsEnemyOf(*owner->Member))
                player->PlayerController->Grid().Collect(point, radius, found);
    if (condition)
        std::erase_if(found, [&](const MapObject* object) { return !condition(*object); });
}

}  // namespace

FoundObjects Surroundings::FindObjectsInRadiusImmediate(float radius, Whose whose,
                                                        const ConditionFindObjectInRadius& condition) const {
    return CanMeasure(center) ? FindObjectsInRadius(radius, whose, center.Position(), condition) : FoundObjects();
}

FoundObjects Surroundings::FindObjectsInRadius(float radius, Whose whose, engine::Vec2 centerPoint,
                                               const ConditionFindObjectInRadius& condition) const {
    FoundObjects found;
    Collect(center, radius, whose, centerPoint, condition, found.List());
    return found;
}

MapObject* Surroundings::FindObjectInRadius(float radius, Whose whose,
                                            const ConditionFindObjectInRadius& condition) const {
    const FoundObjects found = FindObjectsInRadiusImmediate(radius, whose, condition);
    return found.empty() ? nullptr : found[0];
}

FoundObjects Surroundings::FindPreSpawnedObjectsInRadius(float radius,
                                                         const ConditionFindObjectInRadius& condition) const {
    FoundObjects found;
    if (!center.Map || !CanMeasure(center))
        return found;
    for (const engine::Ref<MapObject>& object : center.Map->Content().PreSpawnedItems())
        if (object && SquaredDistance(center.Position(), object->Position()) < radius * radius &&
            (!condition || condition(*object)))
            found.Add(*object);
    return found;
}

MapObject* Surroundings::FindPreSpawnedObjectInRadius(float radius,
                                                      const ConditionFindObjectInRadius& condition) const {
    const FoundObjects found = FindPreSpawnedObjectsInRadius(radius, condition);
    return found.empty() ? nullptr : found[0];
}

MapObject* Surroundings::TryFindClosestEnemyObjectInRadius(engine::Vec2 point, float radius,
                                                           const ConditionFindObjectInRadius& condition) const {
    // Usually an enemy is near, so searching a small circle first saves looking at all others.
    constexpr float near = 8, far = 64;
    for (float reach = std::min(near, radius);; reach = reach < far ? std::min(reach * 2, radius) : radius) {
        const FoundObjects found = FindObjectsInRadius(reach, Whose::Enemies, point);
        MapObject* closest = TryFindClosestEnemyFromList(point, {found.begin(), found.end()}, condition);
        if (closest || reach >= radius)
            return closest;
    }
}

MapObject* Surroundings::TryFindClosestEnemyFromList(engine::Vec2 point, std::span<MapObject* const> objects,
                                                     const ConditionFindObjectInRadius& condition) {
    MapObject* closest = nullptr;
    float bound = std::numeric_limits<float>::max();
    for (MapObject* object : objects) {
        const float distance = SquaredDistance(point, object->Position());
        if (distance < bound && (!condition || condition(*object))) {
            closest = object;
            bound = distance;
        }
    }
    return closest;
}

}  // namespace game
