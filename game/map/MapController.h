#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "game/common/MonoSingleton.h"
#include "game/units/shots/BulletPool.h"

namespace engine {
class SoundClip;
}

namespace game {
class FogOfWar;
class HitStars;
class MapContent;
class MapObject;
class MapSounds;
class NameAndMapObject;
class PlaceForBuildWorker;
class PlayerController;
class PoolDamageText;
class SpawnPoint;

// The map of the running battle.
class MapController : public MonoSingleton<MapController> {
public:
    void Describe(engine::Archive& archive) override;

    void Initialize(MapContent& mapContent);  // once in a battle, before anybody is spawned

    static bool HasMap() { return !IsNull() && Get()->content; }  // it comes a while after the battle's scene
    MapContent& Content() const { return *content; }
    engine::Vec2 GetSizeMap() const;
    bool CheckPositionOnNavMesh(engine::Vec3 position) const;  // can anybody stand there?

    // Where things are put that come during the battle.
    engine::Object* Background() const { return background.Get(); }
    engine::Object* StaticItems() const { return staticItems.Get(); }
    engine::Object* MoveItems() const { return moveItems.Get(); }
    engine::Object* TargetsContent() const { return targetsContent.Get(); }  // the list of win targets on the screen
    BulletPool Bullets;
    engine::Ref<PoolDamageText> DamageTexts;
    engine::Ref<HitStars> Hits;
    engine::Ref<MapSounds> Sounds;
    engine::Ref<FogOfWar> Fog;  // none: everybody sees everything

    // What players put there: a building site on empty ground, and the flag to which new units go.
    engine::Ref<PlaceForBuildWorker> placeForBuild;
    engine::Ref<SpawnPoint> spawnPoint;
    engine::Object* WorldCanvas() const { return worldCanvas.Get(); }  // buttons that stand on the map
    engine::Asset<engine::SoundClip> completeBuild;

    // Makes the lower edge of the screen dark, so that a lesson's words can be read there.
    void ShowBottomShadow(bool isShown);

    // Taps on the ground. Only the first of several in quick succession is an order.
    void MapClick(engine::Vec2 screenToWorldPoint);
    void MapDoubleClick(engine::Vec2 screenToWorldPoint) { onClickMap.Raise(true); }
    engine::Event<bool> onClickMap;  // every one; true: a double tap
    engine::Event<> OnClickMap;      // those that were orders

    // Finds out which of the enemy's objects the player sees now.
    static void UpdateMapObjectsVisable(const PlayerController& playerController, const PlayerController& enemy);
    static void CheckVisable(const std::vector<NameAndMapObject>& playerObjects, MapObject& enemyObj);
    static bool CheckMapObjectVisable(const MapObject& playerObj, const MapObject& enemyObj);

private:
    engine::Ref<MapContent> content;
    engine::Ref<engine::Object> background, staticItems, moveItems, targetsContent, worldCanvas, bottomShadow;
    double nextTap = 0;  // game time from which on they count again
};

}  // namespace game
