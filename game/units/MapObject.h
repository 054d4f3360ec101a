#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "game/common/IGameMessage.h"
#include "game/units/HitPoints.h"
#include "game/units/MapObjectList.h"

namespace engine {
class SoundClip;
class SoundSource;
class SpriteView;
}  // namespace engine

namespace game {

class HpMapObject;
class MapController;
class PlayerController;
class SpineAnimation;
class UpgradeWorker;

// Whatever stands, walks or flies on the map of a battle: somebody owns it, it can be hurt, and it comes to an end.
// Whoever creates one sets whose and what it is before its OnStart; it takes part as soon as the battle runs.
class MapObject : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;  // leaves all lists that name it. Overrides call this one first

    // Whose and what it is.
    int idInConfig = -1;  // its record; -1: it has none, and takes no values from upgrades
    int spawnId = 0;      // unique among all that are in the battle
    int PlayerId = 0;
    engine::Ref<PlayerController> AttachedPlayerController;  // found by PlayerId where nobody has set it
    engine::Ref<MapController> Map;                          // objects of the menus stand on none
    std::shared_ptr<UpgradeWorker> OwnUpgradeWorker;         // counts in place of its owner's
    bool IsFlip = false;                                     // it was placed mirrored
    bool IsSelectable = false;
    bool isBothPlayerOwner = false;  // it belongs to whoever comes first
    bool IsActiveObject = true;      // it takes part, and does not just stand there

    virtual std::string_view KindName() const { return ClassName(); }  // under which its owner lists it
    bool IsLocal() const;                                              // of the player at this device
    bool Initialized() const { return initialized; }                   // it takes part in the battle
    bool IsPaused() const { return isPaused; }

    engine::Vec3 Position() const;
    // Where somebody goes who comes from there and wants to reach it.
    virtual engine::Vec3 GetTargetPosition(engine::Vec3 source) const { return Position(); }

    // What it is worth, after its owner's upgrades and perks.
    float Attack = 0;
    void UpdateAllParameters(bool isUpdateParameter);  // true: upgraded meanwhile, so it stays as hurt as it is
    virtual void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter);
    int GetIndexPriorityByClass(int classUnit) const;  // among those whom it answers first

    // Being hurt.
    HitPoints Health;
    bool isNotDestroy = false;          // nobody can attack it
    bool notDestroyWhenHpLeft = false;  // it stays without hit points, too
    bool IsGoldAdding = false;          // its killer has been paid
    bool CanBeAttacked() const { return !isNotDestroy; }
    void SetHp(float hp, bool isAdd, bool isShowAnimate);  // and nothing else: no bar, no end
    virtual void ForceSetHp(float hp);
    virtual void DecrementHp(float damage, bool isShowAnimate);  // less than 0 heals
    virtual void DestroyMapObject();                             // plays its end, then goes
    engine::Event<float, bool> OnDecrementHp;                    // damage; show it?

    // Who attacks it now.
    void AddAttackUnit(MapObject& unit);
    void RemoveAttackUnit(const MapObject* unit);
    void AddAttackTower(MapObject& tower) { attackedTowers.Add(tower); }
    void RemoveAttackTower(const MapObject* tower) { attackedTowers.Remove(tower); }
    void RemoveFromAttackedList();  // its enemies forget that it attacked them
    const MapObjectList& AttackedUnits() const { return attackedUnits; }
    const MapObjectList& AttackedTowers() const { return attackedTowers; }
    int CountAttackUnit() const { return attackedUnits.Count(); }
    bool CanTakeAttacker() const;  // fewer than P::MaxCountAttackTarget, or it minds no number
    virtual void ShowAttackRing(bool isShow);

    // What it sees. The local player knows of others only what his own objects see.
    float ViewRadius() const { return viewRadius; }
    void SetFogCircleSize(float radius) { viewRadius = radius; }
    bool IsVisable() const { return isVisable; }
    void SetVisableState(bool value) { isVisable = value; }

    // What is seen and heard of it. All of it may be missing.
    engine::Ref<SpineAnimation> spineAnimation;
    std::vector<engine::Ref<SpineAnimation>> otherSpines;
    engine::Ref<HpMapObject> hpMapObject;
    void SetSkin();
    virtual std::string NameWithState(std::string_view name) const;  // the clip for the way it looks: "run_2"
    void PlayOwnSound(const engine::Asset<engine::SoundClip>& clip) const;

    virtual void MessagesReceiver(const IGameMessage& message);  // what it has asked for

protected:
    void SubscribeToMessages(MessageID messageId);

    virtual void OnStartInit() {}     // it has woken; nobody has a place, an owner or values yet
    virtual void OnInitComplete() {}  // it takes part from now on
    virtual void OnPause() {}
    virtual void OnResume() {}
    virtual int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const;  // shown on its bar; below 0: nothing
    virtual bool IsUseUpdateParameter() const { return true; }                 // false: an upgrade heals it
    virtual void OnSetEnemyColor();
    virtual void UpdateDeltaHp(float delta);  // the bar shows the share that is left
    virtual bool IsIgnoreMaxCountAttackTarget() const { return false; }
    static void Whiten(const engine::Object* mark);  // one that shows that it is attacked

    engine::Asset<engine::SoundClip> attackSound;
    float spineDestroyDelay = 0.5f;  // seconds that its end is shown

private:
    friend class MessageRelay;

    engine::Task<> StartUp();
    void JoinBattle();
    void SetPlayerController();
    void WhitenAttackRing();
    void CheckShowHpBar();
    void CheckForDestroy();
    void AnimateDamage(float damage);

    engine::Ref<engine::Object> attackRing;    // shown while it is attacked
    engine::Ref<engine::Object> minimapSquad;  // its mark on the small map
    engine::Ref<engine::SpriteView> shadow;    // in the colour of its side: so a crowd stays readable
    engine::Ref<engine::SoundSource> innerAudioSource;
    MapObjectList attackedUnits{16};  // few ever have more, so a fight needs no new memory
    MapObjectList attackedTowers;
    engine::Asset<engine::SoundClip> spawnSound, hitSound, deathSound;
    const std::vector<std::int64_t>* priorityReturnAttackList = nullptr;
    std::uint64_t messages = 0;  // those it listens to, one bit for each MessageID
    float viewRadius = 0;
    bool isVisable = false;
    bool damageText = false;  // numbers rise from it when it is hurt
    bool isPaused = false;
    bool isDying = false;  // its end comes once, however often it is hit meanwhile
    bool initialized = false;
};

}  // namespace game
