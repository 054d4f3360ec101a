#include "game/map/places/BuildRules.h"

#include <algorithm>
#include <string_view>
#include <vector>

#include "engine/objects/Object.h"
#include "engine/paths/NavObstacle.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/data/units/InfoBuilding.h"
#include "game/map/Castle.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/map/sight/FogOfWar.h"
#include "game/players/PlayerController.h"
#include "game/units/Surroundings.h"

namespace game {

namespace {

constexpr float betweenBuildings = 3;
constexpr float aroundCastle = 1;  // beyond its walls

bool IsBuilding(const MapObject* object) {
    constexpr std::string_view kinds[] = {"ProtectBuild", "Warehouse", "Cave"};
    return std::ranges::find(kinds, object->KindName()) != std::end(kinds);
}

bool IsInCastle(engine::Vec2 place) {
    for (const auto& member : BattleManager::Players()) {
        const auto* castle =
            member->PlayerController ? dynamic_cast<const Castle*>(member->PlayerController->FirstCastle()) : nullptr;
        const engine::NavObstacle* walls = castle ? castle->CastlesObstacle() : nullptr;
        if (walls && engine::Distance(place, engine::Vec2(castle->CastlesTransform()->Position()) + walls->center) <=
                         walls->radius + aroundCastle)
            return true;
    }
    return false;
}

}  // namespace

bool IsBuildingNear(const MapController& map, engine::Vec2 point, float distance, const MapObject* except) {
    std::vector<MapObject*> found;
    for (const auto& member : BattleManager::Players())
        if (member->PlayerController)
            member->PlayerController->Grid().Collect(point, distance, found);
    return std::ranges::any_of(found, IsBuilding) ||
           std::ranges::any_of(map.StaticItems()->Children(), [&](const engine::Object* item) {
               const auto* place = item->IsEnding() ? nullptr : item->Get<PlaceForObj>();
               return place && place != except && engine::Distance(place->Position(), point) < distance;
           });
}

BuildRules::BuildRules(const PlayerController& builder, const InfoBuilding& house) : builder(builder), house(house) {
    const MapController& map = builder.Map();
    const auto look = [&](const MapObject& object, bool isOwn) {
        if (IsBuilding(&object))
            taken.push_back({object.Position(), betweenBuildings});
        if (isOwn && object.idInConfig == house.nearObjectIdConfig)
            wanted.push_back({object.Position(), static_cast<float>(house.nearDistance)});
    };
    for (const auto& member : BattleManager::Players()) {
        const PlayerController* player = member->PlayerController.Get();
        if (!player)
            continue;
        for (const NameAndMapObject& kind : player->SpawnObjects())
            for (const MapObject* object : kind.MapObjects)
                look(*object, player == &builder);
        if (const auto* castle = dynamic_cast<const Castle*>(player->FirstCastle()))
            if (const engine::NavObstacle* walls = castle->CastlesObstacle())
                taken.push_back({engine::Vec2(castle->CastlesTransform()->Position()) + walls->center,
                                 walls->radius + aroundCastle});
    }
    for (const engine::Ref<MapObject>& item : map.Content().PreSpawnedItems())
        if (item)
            look(*item, true);
    for (const engine::Vec2 point : builder.KnownPoints())
        known.push_back({point, PlayerController::BesideKnown});
    for (const engine::Object* item : map.StaticItems()->Children())
        if (const auto* place = item->IsEnding() ? nullptr : item->Get<PlaceForObj>())
            taken.push_back({place->Position(), betweenBuildings});
}

bool BuildRules::Circle::Contains(engine::Vec2 place) const { return engine::Distance(place, center) < radius; }

bool BuildRules::Allow(engine::Vec2 place) const {
    const auto isIn = [place](const std::vector<Circle>& circles) {
        return std::ranges::any_of(circles, [place](const Circle& one) { return one.Contains(place); });
    };
    const MapController& map = builder.Map();
    return (!map.Fog || map.Fog->InViewArea(builder, place) || isIn(known)) &&
           (house.nearObjectIdConfig == -1 || isIn(wanted) != house.isMinNearDistance) && !isIn(taken) &&
           map.CheckPositionOnNavMesh(place);
}

bool IsAsFarAsItShould(const PlaceForBuildWorker& site, const PlayerController& builder, const InfoBuilding& house) {
    if (house.nearObjectIdConfig == -1)
        return true;
    const auto radius = static_cast<float>(house.nearDistance);
    const auto isWanted = [&house](const MapObject& object) { return object.idInConfig == house.nearObjectIdConfig; };
    std::vector<MapObject*> own;
    builder.Grid().Collect(site.Position(), radius, own);
    const bool isNear = std::ranges::any_of(own, [&](const MapObject* object) { return isWanted(*object); }) ||
                        Surroundings(site).FindPreSpawnedObjectInRadius(radius, isWanted);
    return isNear != house.isMinNearDistance;
}

bool CheckCanBuildHere(const PlaceForBuildWorker& site, const PlayerController& builder, const InfoBuilding& house) {
    const engine::Vec2 place = site.Position();
    return IsAsFarAsItShould(site, builder, house) && site.CanMoveToThisPlace() &&
           (!builder.IsLocal() || builder.InViewArea(place)) && !IsInCastle(place) &&
           !IsBuildingNear(*site.Map, place, betweenBuildings, &site);
}

}  // namespace game
