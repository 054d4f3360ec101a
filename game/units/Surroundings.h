#pragma once

#include <functional>
#include <span>

#include "engine/base/Numbers.h"
#include "game/units/FoundObjects.h"

namespace game {
class MapObject;

// Mine: objects of the same player. Enemies: objects of all other teams, also neutral ones. Allies' objects are
// neither.
enum class Whose { Mine, Enemies };

using ConditionFindObjectInRadius = std::function<bool(const MapObject&)>;  // empty: every object matches

// Searches for objects near a map object: Surroundings(unit).FindObjectsInRadiusImmediate(5, Whose::Enemies). An object
// exactly `radius` away is outside. Whose::Mine includes the object itself. The order of the results never depends
// on chance.
class Surroundings {
public:
    explicit Surroundings(const MapObject& center) : center(center) {}

    FoundObjects FindObjectsInRadiusImmediate(float radius, Whose whose,
                                              const ConditionFindObjectInRadius& condition = {}) const;
    FoundObjects FindObjectsInRadius(float radius, Whose whose, engine::Vec2 centerPoint,
                                     const ConditionFindObjectInRadius& condition = {}) const;
    MapObject* FindObjectInRadius(float radius, Whose whose, const ConditionFindObjectInRadius& condition = {}) const;

    // Only objects that stood on the map before the battle, whoever owns them.
    FoundObjects FindPreSpawnedObjectsInRadius(float radius, const ConditionFindObjectInRadius& condition = {}) const;
    MapObject* FindPreSpawnedObjectInRadius(float radius, const ConditionFindObjectInRadius& condition = {}) const;

    // The nearest object, or the first of several equally near ones; null if there is none.
    MapObject* TryFindClosestEnemyObjectInRadius(engine::Vec2 point, float radius,
                                                 const ConditionFindObjectInRadius& condition = {}) const;
    static MapObject* TryFindClosestEnemyFromList(engine::Vec2 point, std::span<MapObject* const> objects,
                                                  const ConditionFindObjectInRadius& condition = {});

private:
    const MapObject& center;
};

}  // namespace game
