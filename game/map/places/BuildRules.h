#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace game {
class InfoBuilding;
class MapController;
class MapObject;
class PlaceForBuildWorker;
class PlayerController;

// A tower, a warehouse or a cave of anybody, or a place for one.
bool IsBuildingNear(const MapController& map, engine::Vec2 point, float distance, const MapObject* except = nullptr);

// A house may want to be near another one of its player, or something that the map has there, or away from it.
bool IsAsFarAsItShould(const PlaceForBuildWorker& site, const PlayerController& builder, const InfoBuilding& house);

// May the player build that house there? Not where nobody can go or his own eyes have not been, nor too near to other
// buildings and places; and some houses want others beside them, or far away.
bool CheckCanBuildHere(const PlaceForBuildWorker& site, const PlayerController& builder, const InfoBuilding& house);

// The same for the whole map: what stands there now is looked up once.
class BuildRules {
public:
    BuildRules(const PlayerController& builder, const InfoBuilding& house);

    bool Allow(engine::Vec2 place) const;

private:
    struct Circle {
        engine::Vec2 center;
        float radius;
        bool Contains(engine::Vec2 place) const;
    };

    const PlayerController& builder;
    const InfoBuilding& house;
    std::vector<Circle> taken;   // by houses, places and castles
    std::vector<Circle> wanted;  // around what the house wants to be near to, or away from
    std::vector<Circle> known;   // whether seen or not
};

}  // namespace game
