#pragma once

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "game/common/MonoSingleton.h"
#include "game/units/shots/BulletPool.h"

namespace game {
class HitStars;
class MapContent;
class MapObject;
class MapSounds;
class PlayerController;
class PoolDamageText;

// The map of the running battle.
class MapController : public MonoSingleton<MapController> {
public:
    void Describe(engine::Archive& archive) override;

    void Initialize(MapContent& mapContent);  // once in a battle, before anybody is spawned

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

    // Finds out which of the enemy's objects the player sees now.
    void UpdateMapObjectsVisable(const PlayerController& playerController, const PlayerController& enemy) const;
    static bool CheckMapObjectVisable(const MapObject& playerObj, const MapObject& enemyObj);

private:
    engine::Ref<MapContent> content;
    engine::Ref<engine::Object> background, staticItems, moveItems, targetsContent;
};

}  // namespace game
