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

// Whatever stands, walks or flies on the map of a battle: it has an owner, can be hurt, and comes to an end.
// Whoever creates one sets its owner and record before its OnStart; it takes part as soon as the battle runs.
class MapObject : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;    // once, also when its creator does not wait for the engine and calls it
    void OnDestroy() override;  // leaves all lists that name it. Overrides call this one first

    // Owner and record.
    int idInConfig = -1;  // the record; -1: none, and so no values from upgrades
    int spawnId = 0;      // unique among all that are in the battle
    int PlayerId = 0;
    engine::Ref<PlayerController> AttachedPlayerController;  // found by PlayerId where nobody has set it
    engine::Ref<MapController> Map;                          // objects of the menus stand on none
    std::shared_ptr<UpgradeWorker> OwnUpgradeWorker;         // counts in place of the owner's
    bool IsFlip = false;                                     // placed mirrored
    bool IsSelectable = false;
    bool isBothPlayerOwner = false;  // belongs to the first player who comes
    bool IsActiveObject = true;      // takes part, and does not just stand there

    virtual std::string_view KindName() const { return ClassName(); }  // under which the owner lists it
    bool IsLocal() const;                                              // of the player at this device
    bool IsFriendly() const;                                           // his, or an ally's
    bool IsPlayedHere() const;                        // false: another device does, and tells what happens
    bool Initialized() const { return initialized; }  // it takes part in the battle
    bool IsPaused() const { return isPaused; }

    engine::Vec3 Position() const;
    // Where a unit goes that comes from `source` and wants to reach this object.
    virtual engine::Vec3 GetTargetPosition(engine::Vec3 source) const { return Position(); }

    // The object's values, after the owner's upgrades and perks.
    Adjustable<float> Attack;
    void UpdateAllParameters(bool isUpdateParameter);  // true: after an upgrade, which does not heal it
    virtual void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter);
    int GetIndexPriorityByClass(int classUnit) const;  // of attackers, among those that are answered first

    // Being attacked and hurt.
    HitPoints Health;
    game::Attackers Attackers{*this};
    UnitEffects Effects{*this};
    // Nobody can attack it, until a hit of its own lands.
    Adjustable<bool> IsInvisibility{false, [this] { OnInvisibility.Raise(); }};
    bool isNotDestroy = false;            // nobody can attack it
    bool notDestroyWhenHpLeft = false;    // stays without hit points, too
    bool IsGoldAdding = false;            // the killer has been paid
    bool IsLockSetLastAttackPos = false;  // its owner does not note where it was hit
    bool CanBeAttacked() const { return CanBeShotAt() && !IsInvisibility; }
    bool CanBeShotAt() const { return !isNotDestroy; }  // by towers: a cloak deceives only fighters
    bool CanTakeAttacker() const;   // fewer than P::MaxCountAttackTarget attack it, or the number does not matter
    void RemoveFromAttackedList();  // its enemies forget that it attacked them
    void SetHp(float hp, bool isAdd, bool isShowAnimate);  // and nothing else: no bar, no end
    virtual void ForceSetHp(float hp);
    void LendHp(float points, float most);  // for a while; `most`: on top of its maximum. Less than 0 takes them back
    virtual void DecrementHp(float damage, bool isShowAnimate);  // less than 0 gives a blow back
    void Heal(float points, MapObject* healer = nullptr);        // never above its most
    engine::Ref<MapObject> LastHealer;                           // whom it owes that; none
    virtual void DestroyMapObject();                             // plays its end, then goes
    virtual void ShowAttackRing(bool isShow);
    void AnimateDamage(float damage);          // winces, and the number rises from it
    virtual void TickCoolDownEffect() {}       // an ability of its own has just helped others
    engine::Event<float, bool> OnDecrementHp;  // damage; show it?
    engine::Event<float> OnHeal;               // points
    engine::Event<float, float> OnLendHp;
    engine::Event<> OnInvisibility;
    engine::Event<bool> OnShowAttackRing;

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

    virtual void MessagesReceiver(const IGameMessage& message);  // those that it has subscribed to

    // The finger of the object's player, as the MapObjectTouch beside it tells. By itself it is selected.
    virtual void MouseDown();
    virtual void OnDoubleTap();
    virtual void OnLongPress() {}
    virtual void OnDropped() {}

protected:
    void SubscribeToMessages(MessageID messageId);

    virtual void OnStartInit() {}     // it has woken; place, owner and values are not there yet
    virtual void OnInitComplete() {}  // it takes part from now on
    virtual void OnPause() {}
    virtual void OnResume() {}
    virtual int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const;  // shown on its bar; below 0: nothing
    virtual bool IsUseUpdateParameter() const { return true; }                 // false: an upgrade heals it
    virtual void OnSetEnemyColor();
    virtual void UpdateDeltaHp(float delta);  // the bar shows the share that is left
    virtual bool IsIgnoreMaxCountAttackTarget() const { return false; }
    static void Whiten(const engine::Object* mark);  // one of those shown while it is attacked

    engine::Asset<engine::SoundClip> attackSound;
    float spineDestroyDelay = 0.5f;  // seconds that its end is shown

private:
    friend class MessageRelay;

    engine::Task<> StartUp();
    void JoinBattle();
    void SetPlayerController();
    void Learn();  // what its player has just paid for
    void SetFillHpColor();
    void WhitenAttackRing();
    float TakeHp(float damage, bool isShowAnimate);  // how much of it counts
    void CheckShowHpBar();
    void CheckForDestroy();

    engine::Ref<engine::Object> attackRing;    // shown while units attack it
    engine::Ref<engine::Object> minimapSquad;  // its mark on the small map
    engine::Ref<engine::SpriteView> shadow;    // in the colour of its side: so a crowd stays readable
    engine::Ref<engine::SoundSource> innerAudioSource;
    engine::Asset<engine::SoundClip> spawnSound, hitSound, deathSound;
    const std::vector<std::int64_t>* priorityReturnAttackList = nullptr;
    std::uint64_t messages = 0;  // those it listens to, one bit for each MessageID
    float viewRadius = 0;
    float lent = 0;  // of its most hit points: whatever it learns meanwhile, they stay on top
    bool isVisable = false;
    bool damageText = false;  // numbers rise from it when it is hurt
    bool isPaused = false;
    bool isDying = false;  // its end comes once, however often it is hit meanwhile
    bool hasBegun = false;
    bool initialized = false;
};

}  // namespace game
