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

// Where a tower, a warehouse or a cave of anybody stands, or a place for one.
std::vector<engine::Vec2> BuildingsAndPlaces(const MapController& map, const MapObject* except = nullptr);

// Where may the player build that house? Not where nobody can go or his own eyes have not been, nor too near to other
// buildings and places; and some houses want others beside them, or far away. What stands on the map is looked up once.
class BuildRules {
public:
    BuildRules(const PlayerController& builder, const InfoBuilding& house, const PlaceForBuildWorker* site = nullptr);

    const char* WhyNot(engine::Vec2 place) const;  // the key of a text; none: he may
    bool CheckCanBuildHere(engine::Vec2 place) const { return !WhyNot(place); }

private:
    struct Circle {
        engine::Vec2 center;
        float radius;
        bool hasEdge = false;  // a place on its edge is in it
    };
    static bool IsIn(const std::vector<Circle>& circles, engine::Vec2 place);
    bool WasSeen(engine::Vec2 place) const;
    bool IsAsFarAsItShould(engine::Vec2 place) const;  // from what the house wants to be near to, or away from

    const PlayerController& builder;
    const InfoBuilding& house;
    const PlaceForBuildWorker* const site;  // that is to hold it, so it takes no room; none: free ground
    std::vector<Circle> taken;              // by houses, places and castles
    std::vector<Circle> wanted;             // around what the house wants to be near to, or away from
};

}  // namespace game
