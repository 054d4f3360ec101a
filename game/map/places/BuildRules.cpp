#include "game/map/places/BuildRules.h"

#include <algorithm>
#include <string_view>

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

namespace game {

using engine::Vec2;

std::vector<Vec2> BuildingsAndPlaces(const MapController& map, const MapObject* except) {
    constexpr std::string_view kinds[] = {"ProtectBuild", "Warehouse", "Cave"};
    std::vector<Vec2> all;
    for (const auto& member : BattleManager::Players())
        for (const std::string_view kind : kinds)
            if (const auto* found =
                    member->PlayerController ? member->PlayerController->FindListObjectsByName(kind) : nullptr)
                for (const MapObject* building : found->MapObjects)
                    all.push_back(building->Position());
    for (const engine::Ref<MapObject>& item : map.Content().PreSpawnedItems())
        if (item && std::ranges::find(kinds, item->KindName()) != std::end(kinds))
            all.push_back(item->Position());
    for (const engine::Object* item : map.StaticItems()->Children())
        if (const auto* place = item->IsEnding() ? nullptr : item->Get<PlaceForObj>(); place && place != except)
            all.push_back(place->Position());
    return all;
}

BuildRules::BuildRules(const PlayerController& builder, const InfoBuilding& house, const PlaceForBuildWorker* site)
    : builder(builder), house(house), site(site) {
    constexpr float betweenBuildings = 3;
    constexpr float aroundCastle = 1;  // map units beyond the castle's walls
    for (const Vec2 place : BuildingsAndPlaces(builder.Map(), site))
        taken.push_back({place, betweenBuildings});
    for (const auto& member : BattleManager::Players()) {
        const auto* castle =
            member->PlayerController ? dynamic_cast<const Castle*>(member->PlayerController->FirstCastle()) : nullptr;
        if (const engine::NavObstacle* walls = castle ? castle->CastlesObstacle() : nullptr)
            taken.push_back({.center = Vec2(castle->CastlesTransform()->Position()) + walls->center,
                             .radius = walls->radius + aroundCastle,
                             .hasEdge = true});
    }
    const auto look = [&](const MapObject& object) {
        if (object.idInConfig == house.nearObjectIdConfig)
            wanted.push_back({object.Position(), static_cast<float>(house.nearDistance)});
    };
    for (const NameAndMapObject& kind : builder.SpawnObjects())
        for (const MapObject* object : kind.MapObjects)
            look(*object);
    for (const engine::Ref<MapObject>& item : builder.Map().Content().PreSpawnedItems())
        if (item)
            look(*item);
}

bool BuildRules::IsIn(const std::vector<Circle>& circles, Vec2 place) {
    return std::ranges::any_of(circles, [place](const Circle& one) {
        const float distance = engine::Distance(place, one.center);
        return distance < one.radius || (one.hasEdge && distance == one.radius);
    });
}

// Only the player at this device needs to have seen the place.
bool BuildRules::WasSeen(Vec2 place) const {
    return !builder.IsLocal() || !builder.Map().Fog || builder.Map().Fog->InViewArea(builder, place) ||
           std::ranges::any_of(builder.KnownPoints(), [place](Vec2 known) {
               return engine::Distance(place, known) < PlayerController::BesideKnown;
           });
}

bool BuildRules::IsAsFarAsItShould(Vec2 place) const {
    return house.nearObjectIdConfig == -1 || IsIn(wanted, place) != house.isMinNearDistance;
}

const char* BuildRules::WhyNot(Vec2 place) const {
    if (!WasSeen(place))
        return "TOO_DARK_TEXT";
    if (!IsAsFarAsItShould(place))
        return house.isMinNearDistance ? "CANT_BUILD_TEXT" : "TOO_FAR_FROM_MINE_TEXT";
    if (IsIn(taken, place))
        return "CANT_BUILD_TEXT";
    const bool isGround = site ? site->CanMoveToThisPlace() : builder.Map().CheckPositionOnNavMesh(place);
    return isGround ? nullptr : "CANT_SPAWN_HERE";
}

}  // namespace game
