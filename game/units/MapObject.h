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
#include "game/units/Adjustable.h"
#include "game/units/Attackers.h"
#include "game/units/HitPoints.h"
#include "game/units/UnitEffects.h"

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

// Everything that stands, walks or flies on the map of a battle. The code that creates a map object sets its owner and
// record before OnStart. The object joins the battle as soon as the battle runs.
class MapObject : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;  // overrides must call this one first

    int idInConfig = -1;  // the id of its record; -1: none, so it gets no values from there
    int spawnId = 0;      // unique in the battle; 0: none, as for shots
    int PlayerId = 0;
    engine::Ref<PlayerController> AttachedPlayerController;  // found by PlayerId if the creator hasn't set it
    engine::Ref<MapController> Map;                          // null for objects that are shown in menus
    std::shared_ptr<UpgradeWorker> OwnUpgradeWorker;         // null: the owner's upgrades apply
    bool IsFlip = false;
    bool IsSelectable = false;
    bool isBothPlayerOwner = false;  // every player can use it, not only its owner
    bool IsActiveObject = true;      // false: a tower or gun doesn't shoot

    virtual std::string_view KindName() const { return ClassName(); }  // the name under which its owner's lists keep it
    bool IsLocal() const;                                              // it belongs to the player at this device
    bool IsFriendly() const;                          // it belongs to the player at this device, or to an ally
    bool IsPlayedHere() const;                        // false: another device plays it, and sends what happens
    bool Initialized() const { return initialized; }  // it has joined the battle
    bool IsPaused() const { return isPaused; }

    engine::Vec3 Position() const;
    // Where a unit that comes from `source` must go to reach this object.
    virtual engine::Vec3 GetTargetPosition(engine::Vec3 source) const { return Position(); }

    Adjustable<float> Attack;
    // Sets its attack, hit points and so on from its record, the upgrades and the perks. False: it is just joining the
    // battle, with full hit points. True: it was upgraded during the battle; most objects then keep their hit points.
    void UpdateAllParameters(bool isUpdateParameter);
    virtual void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter);
    // Unused.
    int GetIndexPriorityByClass(int classUnit) const;

    HitPoints Health;
    game::Attackers Attackers{*this};
    UnitEffects Effects{*this};
    // True: fighters can't attack it, but towers can. A hit of its own makes it visible.
    Adjustable<bool> IsInvisibility{false, [this] { OnInvisibility.Raise(); }};
    bool isNotDestroy = false;            // nothing can attack it
    bool notDestroyWhenHpLeft = false;    // it stays on the map when it has no hit points left
    bool IsGoldAdding = false;            // its killer has already been paid
    bool IsLockSetLastAttackPos = false;  // its owner doesn't note when and where it is hit
    bool CanBeAttacked() const { return CanBeShotAt() && !IsInvisibility; }
    bool CanBeShotAt() const { return !isNotDestroy; }  // towers shoot at invisible units, too
    // False: P::MaxCountAttackTarget units are attacking it already. Castles have no such limit.
    bool CanTakeAttacker() const;
    void RemoveFromAttackedList();  // enemy players no longer count it among those who attack them
    // The bar over the object isn't updated, and the object doesn't die at 0.
    void SetHp(float hp, bool isAdd, bool isShowAnimate);
    virtual void ForceSetHp(float hp);
    // Adds extra hit points and raises the maximum by `most`. A second call with negative values takes them back.
    void LendHp(float points, float most);
    virtual void DecrementHp(float damage, bool isShowAnimate);  // negative damage gives hit points back
    void Heal(float points, MapObject* healer = nullptr);
    engine::Ref<MapObject> LastHealer;
    virtual void DestroyMapObject();
    virtual void ShowAttackRing(bool isShow);
    void AnimateDamage(float damage);
    virtual void TickCoolDownEffect() {}       // called when its own ability has just healed somebody
    engine::Event<float, bool> OnDecrementHp;  // damage, isShowAnimate
    engine::Event<float> OnHeal;               // the hit points that it really got
    engine::Event<float, float> OnLendHp;      // `points` and `most` of LendHp
    engine::Event<> OnInvisibility;
    engine::Event<bool> OnShowAttackRing;

    float ViewRadius() const { return viewRadius; }
    void SetFogCircleSize(float radius) { viewRadius = radius; }
    bool IsVisable() const { return isVisable; }  // true: the other side saw it at the last UpdateMapObjectsVisable
    void SetVisableState(bool value) { isVisable = value; }

    // Any of these may be missing.
    engine::Ref<SpineAnimation> spineAnimation;
    std::vector<engine::Ref<SpineAnimation>> otherSpines;
    engine::Ref<HpMapObject> hpMapObject;
    void SetSkin();
    // Completes a clip's base name for the object's present state, such as its direction: "run_" becomes "run_2".
    virtual std::string NameWithState(std::string_view name) const;
    void PlayOwnSound(const engine::Asset<engine::SoundClip>& clip) const;

    virtual void MessagesReceiver(const IGameMessage& message);

    // The player at this device has touched the object, and may use it.
    virtual void MouseDown();
    virtual void OnDoubleTap();
    virtual void OnLongPress() {}
    virtual void OnDropped() {}

protected:
    void SubscribeToMessages(MessageID messageId);

    virtual void OnStartInit() {}     // called first: the object may not have its place, owner and values yet
    virtual void OnInitComplete() {}  // called when it joins the battle
    virtual void OnPause() {}
    virtual void OnResume() {}
    // The level that its bar shows, counted from 0; negative: none.
    virtual int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const;
    virtual bool IsUseUpdateParameter() const { return true; }  // false: an upgrade also restores its hit points
    virtual void OnSetEnemyColor();
    virtual void UpdateDeltaHp(float delta);
    virtual bool IsIgnoreMaxCountAttackTarget() const { return false; }
    static void Whiten(const engine::Object* mark);

    engine::Asset<engine::SoundClip> attackSound;
    float spineDestroyDelay = 0.5f;  // seconds from its death until its body disappears

private:
    friend class MessageRelay;

    engine::Task<> StartUp();
    void JoinBattle();
    void SetPlayerController();
    void ApplyNewUpgrade();
    void SetFillHpColor();
    void WhitenAttackRing();
    // Returns the damage. Negative damage heals; the result is then only the part that was really healed.
    float TakeHp(float damage, bool isShowAnimate);
    void CheckShowHpBar();
    void CheckForDestroy();

    engine::Ref<engine::Object> attackRing;
    engine::Ref<engine::Object> minimapSquad;
    engine::Ref<engine::SpriteView> shadow;
    engine::Ref<engine::SoundSource> innerAudioSource;
    engine::Asset<engine::SoundClip> spawnSound, hitSound, deathSound;
    const std::vector<std::int64_t>* priorityReturnAttackList = nullptr;
    std::uint64_t messages = 0;  // one bit for each MessageID to which the object has subscribed
    float viewRadius = 0;
    float lent = 0;  // what LendHp has added to the maximum; upgrades don't remove it
    bool isVisable = false;
    bool damageText = false;  // numbers rise from it when it is hurt
    bool isPaused = false;
    bool isDying = false;
    bool hasBegun = false;
    bool initialized = false;
};

}  // namespace game
