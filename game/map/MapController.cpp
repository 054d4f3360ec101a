#include "game/map/MapController.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/paths/Navigation.h"
#include "engine/sound/SoundClip.h"
#include "game/battle/BattleManager.h"
#include "game/map/HitStars.h"
#include "game/map/MapContent.h"
#include "game/map/MapSounds.h"
#include "game/map/SpawnPoint.h"
#include "game/map/places/PlaceForBuildWorker.h"
#include "game/map/sight/FogOfWar.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"
#include "game/units/PoolDamageText.h"

namespace game {

static engine::Object& ChildOf(const MapContent& mapContent, const char* name) {
    engine::Object* child = mapContent.Owner()->Child(name);
    if (!child)
        throw engine::Error("the map " + mapContent.Owner()->name + " has no child \"" + name + "\"");
    return *child;
}

void MapController::Describe(engine::Archive& archive) {
    MonoSingleton::Describe(archive);
    archive("moveItems", moveItems)("targetsContent", targetsContent)("worldCanvas", worldCanvas)(
        "bottomShadow", bottomShadow)("damageTexts", DamageTexts)("hits", Hits)("sounds", Sounds)("fog", Fog)(
        "placeForBuild", placeForBuild)("spawnPoint", spawnPoint)("completeBuild", completeBuild);
}

void MapController::Initialize(MapContent& mapContent) {
    background = &ChildOf(mapContent, "Background");
    staticItems = &ChildOf(mapContent, "StaticItem");
    content = &mapContent;
    if (Fog)
        Fog->Fit(GetSizeMap());
}

engine::Vec2 MapController::GetSizeMap() const { return content->sizeMap; }

bool MapController::CheckPositionOnNavMesh(engine::Vec3 position) const {
    return engine::Navigation::Get().Nearest(position, 1).has_value();
}

void MapController::ShowBottomShadow(bool isShown) {
    if (bottomShadow)
        bottomShadow->SetActive(isShown);
}

void MapController::MapClick(engine::Vec2 screenToWorldPoint) {
    constexpr float betweenTaps = 0.3f;  // seconds after a tap in which other taps give no orders
    onClickMap.Raise(false);
    const double now = engine::Clock::Get().Time();
    if (!engine::Clock::IsOver(nextTap, now))
        return;
    nextTap = now + betweenTaps;
    if (PlayerController* player = BattleManager::ThisPlayerController())
        player->Orders.PointUpOnMap(screenToWorldPoint);
    OnClickMap.Raise();
}

void MapController::UpdateMapObjectsVisable(const PlayerController& playerController, const PlayerController& enemy) {
    for (const NameAndMapObject& kind : enemy.SpawnObjects())
        for (MapObject* object : kind.MapObjects)
            CheckVisable(playerController.SpawnObjects(), *object);
}

void MapController::CheckVisable(const std::vector<NameAndMapObject>& playerObjects, MapObject& enemyObj) {
    enemyObj.SetVisableState(std::ranges::any_of(playerObjects, [&](const NameAndMapObject& kind) {
        return std::ranges::any_of(kind.MapObjects,
                                   [&](const MapObject* own) { return CheckMapObjectVisable(*own, enemyObj); });
    }));
}

bool MapController::CheckMapObjectVisable(const MapObject& playerObj, const MapObject& enemyObj) {
    return engine::Distance(playerObj.Position(), enemyObj.Position()) <= playerObj.ViewRadius();
}

}  // namespace game
