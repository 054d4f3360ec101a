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

// The positions of all towers, warehouses, caves and building sites, whoever owns them.
std::vector<engine::Vec2> BuildingsAndPlaces(const MapController& map, const MapObject* except = nullptr);

// Decides where a player can build a house. The constructor looks up what stands on the map, so use a new object when
// that changes.
class BuildRules {
public:
    BuildRules(const PlayerController& builder, const InfoBuilding& house, const PlaceForBuildWorker* site = nullptr);

    const char* WhyNot(engine::Vec2 place) const;  // the key of a text with the reason; null: he can build there
    bool CheckCanBuildHere(engine::Vec2 place) const { return !WhyNot(place); }

private:
    struct Circle {
        engine::Vec2 center;
        float radius;
        bool hasEdge = false;
    };
    static bool IsIn(const std::vector<Circle>& circles, engine::Vec2 place);
    bool WasSeen(engine::Vec2 place) const;
    bool IsAsFarAsItShould(engine::Vec2 place) const;

    const PlayerController& builder;
    const InfoBuilding& house;
    // The building site for the house, which doesn't count as taken ground; null: there is none yet.
    const PlaceForBuildWorker* const site;
    std::vector<Circle> taken;
    std::vector<Circle> wanted;  // around the objects that the house must be near to, or away from
};

}  // namespace game
