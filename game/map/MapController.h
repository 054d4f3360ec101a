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

class MapController : public MonoSingleton<MapController> {
public:
    void Describe(engine::Archive& archive) override;

    void Initialize(MapContent& mapContent);  // called once in a battle, before anybody is spawned

    // False until the map is loaded. The battle's scene is loaded before it.
    static bool HasMap() { return !IsNull() && Get()->content; }
    MapContent& Content() const { return *content; }
    engine::Vec2 GetSizeMap() const;
    bool CheckPositionOnNavMesh(engine::Vec3 position) const;

    engine::Object* Background() const { return background.Get(); }
    engine::Object* StaticItems() const { return staticItems.Get(); }
    engine::Object* MoveItems() const { return moveItems.Get(); }
    // The parent of the list of goals on the screen.
    engine::Object* TargetsContent() const { return targetsContent.Get(); }
    BulletPool Bullets;
    engine::Ref<PoolDamageText> DamageTexts;
    engine::Ref<HitStars> Hits;
    engine::Ref<MapSounds> Sounds;
    engine::Ref<FogOfWar> Fog;  // null: nothing is hidden

    // Templates: a building site on empty ground, and the flag to which new units go.
    engine::Ref<PlaceForBuildWorker> placeForBuild;
    engine::Ref<SpawnPoint> spawnPoint;
    engine::Object* WorldCanvas() const { return worldCanvas.Get(); }  // the parent of buttons that stand on the map
    engine::Asset<engine::SoundClip> completeBuild;

    // Darkens the lower edge of the screen, so that the text of a lesson can be read there.
    void ShowBottomShadow(bool isShown);

    // A tap on the ground. If another tap has come just before, this one gives no order.
    void MapClick(engine::Vec2 screenToWorldPoint);
    void MapDoubleClick(engine::Vec2 screenToWorldPoint) { onClickMap.Raise(true); }
    engine::Event<bool> onClickMap;  // every tap on the ground; true: a double tap
    engine::Event<> OnClickMap;      // only taps that can give an order, after they have given it

    static void UpdateMapObjectsVisable(const PlayerController& playerController, const PlayerController& enemy);
    // Notes in the enemy's object whether one of the player's objects sees it.
    static void CheckVisable(const std::vector<NameAndMapObject>& playerObjects, MapObject& enemyObj);
    static bool CheckMapObjectVisable(const MapObject& playerObj, const MapObject& enemyObj);

private:
    engine::Ref<MapContent> content;
    engine::Ref<engine::Object> background, staticItems, moveItems, targetsContent, worldCanvas, bottomShadow;
    double nextTap = 0;
};

}  // namespace game
