#pragma once

#include <functional>
#include <span>

#include "engine/base/Numbers.h"
#include "game/units/FoundObjects.h"

namespace game {
class MapObject;

enum class Whose { Mine, Enemies };  // Enemies: of all other teams, neutral ones too. Allies are neither.

using ConditionFindObjectInRadius = std::function<bool(const MapObject&)>;  // none: any object will do

// The objects near a map object: Surroundings(unit).FindObjectsInRadiusImmediate(5, Whose::Enemies).
// Distances are those on the map; an object exactly `radius` away is outside. The searching object is one of its own.
// Everything is found in one order: players, their kinds of objects, the objects as they were spawned.
class Surroundings {
public:
    explicit Surroundings(const MapObject& center) : center(center) {}

    FoundObjects FindObjectsInRadiusImmediate(float radius, Whose whose,
                                              const ConditionFindObjectInRadius& condition = {}) const;
    FoundObjects FindObjectsInRadius(float radius, Whose whose, engine::Vec2 centerPoint,
                                     const ConditionFindObjectInRadius& condition = {}) const;
    MapObject* FindObjectInRadius(float radius, Whose whose, const ConditionFindObjectInRadius& condition = {}) const;

    // What stood on the map before the battle.
    FoundObjects FindPreSpawnedObjectsInRadius(float radius, const ConditionFindObjectInRadius& condition = {}) const;
    MapObject* FindPreSpawnedObjectInRadius(float radius, const ConditionFindObjectInRadius& condition = {}) const;

    // The nearest, of equals the first; none.
    MapObject* TryFindClosestEnemyObjectInRadius(engine::Vec2 point, float radius,
                                                 const ConditionFindObjectInRadius& condition = {}) const;
    static MapObject* TryFindClosestEnemyFromList(engine::Vec2 point, std::span<MapObject* const> objects,
                                                  const ConditionFindObjectInRadius& condition = {});

private:
    const MapObject& center;
};

}  // namespace game
