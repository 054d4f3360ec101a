/*
 * Runs a castle from its set-up to its fall. FollowAge watches the age of the owner, and
 * UpdateParams turns a new age into a picture, an animation and guns. Changes of hit points arrive
 * in UpdateDeltaHp, which calls Fall when nothing is left. Fall sets hasFallen, which blocks later
 * upgrades and ages, and starts LoseBattle for the local player. On the message of sudden death,
 * the castle loses hit points every second until it falls.
 */
#include "game/map/Castle.h"

#include <algorithm>
#include <utility>

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/paths/NavObstacle.h"
#include "engine/sound/SoundClip.h"
#include "framework/core/QNGC.h"
#include "framework/core/VibrationFeature.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/GameMessages.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/common/SpineAnimNames.h"
#include "game/data/Config.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/map/towers/ProtectBuild.h"
#include "game/players/PlayerController.h"
#include "game/units/HpMapObject.h"
#include "game/units/SpineAnimation.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

using engine::Object;

namespace {

constexpr float hidesAfter = 1.1f,  // seconds until a castle that the map hides disappears
    endsAfter = 1.2f;               // seconds from the fall of the player's castle until the battle ends
constexpr float seesFurther = 2;    // map units that a castle sees farther than it shoots

engine::Task<> LoseBattle() {
    // The battle may already be over for another reason, and then its result must stand.
    if (!BattleManager::IsRunning())
        co_return;
    // GameOver gets the same delay as the wait below, so the vibration comes as the battle ends.
    BattleManager::Get().GameOver(GameOverState::Lose, GameOverStatus::CastleDestroyed, endsAfter);
    co_await engine::Seconds(endsAfter);
    if (const auto* vibration = framework::QNGC::Feature<framework::VibrationFeature>())
        vibration->HighVibrate();
}

// Adds up the current hit points of the player's fight units; anything else he has spawned counts
// as 0.
float ArmyHp(const PlayerController& player) {
    float sum = 0;
    // Counts the units on the map, not the squads, which only the player's own device knows.
    for (const NameAndMapObject& kind : player.SpawnObjects())
        for (const MapObject* object : kind.MapObjects)
            sum += dynamic_cast<const FightUnit*>(object) ? object->Health.Hp : 0;
    return sum;
}

}  // namespace

void Castle::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("firstSpawnPoint", firstSpawnPoint)("pointToMove", pointToMove)("castlesView", castlesView)(
        "protectContainers", protectContainers)("barPlaces", barPlaces)("attackIndicators", attackIndicators)(
        "rootCastleView", rootCastleView)("attackSlot", attackSlot)("destroyClip", destroyClip)("growClip", growClip);
}

void Castle::OnStartInit() {
    MapObject::OnStartInit();
    engine::Destroy(firstSpawnPoint.Get());
    engine::Destroy(pointToMove.Get());
    // The picture of a flipped castle is mirrored back, so that the sun shines on all castles from the left. Units
    // still come out on the other side.
    if (IsFlip && rootCastleView)
        rootCastleView->SetLocalScale(rootCastleView->LocalScale() * engine::Vec2{-1, 1});
    // The bar is mirrored separately from the picture. Under a parent with an x scale of -1, a
    // second -1 gives 1, so it reads from left to right again.
    if (IsFlip && hpMapObject)
        hpMapObject->Owner()->SetLocalScale(hpMapObject->Owner()->LocalScale() * engine::Vec2{-1, 1});
}

void Castle::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    if (hasFallen)
        return;  // later upgrades must not give it hit points again
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    // Looks a property up by spawnId, whereas the range and the fire time below are looked up by
    // idInConfig.
    const auto here = [&](UpgradableParam name) -> const PropertyData& {
        return upgradeWorker.GetRewritePropertyDataByName(spawnId, name);
    };
    const bool isHide = here(UpgradableParam::IsHide).GetValueBool();
    // The property is the opposite of this flag. OnInitComplete passes the flag on to
    // notDestroyWhenHpLeft, so it must be known before then.
    leavesRuin = !here(UpgradableParam::IsCastleNotUpdateUIHp).GetValueBool();
    if (isHide)
        engine::Destroy(rootCastleView.Get(), hidesAfter);
    // Only a hidden castle that leaves a ruin skips this. Its range then stays at the initial 0,
    // and it sees just 2 units far.
    if (!isHide || !leavesRuin) {
        radiusAttack = upgradeWorker.GetPropertyDataByName(idInConfig, UpgradableParam::RadiusAttack).GetValueFloat();
        attackTime = upgradeWorker.GetPropertyDataByName(idInConfig, UpgradableParam::FireTime).GetValueFloat();
    }
    SetFogCircleSize(radiusAttack + seesFurther);
    // This method can run for many upgrades, but the age may be raised only once. The exchange
    // stands last, so an age of 0 doesn't use up that one time.
    if (const int age = here(UpgradableParam::CastleAge).GetValueInt(); age > 0 && !std::exchange(isAgeSet, true))
        AttachedPlayerController->Start(AttachedPlayerController->Ages.UpgradeCastleToAge(age));
}

void Castle::OnInitComplete() {
    MapObject::OnInitComplete();
    for (const engine::Ref<Object>& indicator : attackIndicators)
        Whiten(indicator.Get());
    // The hit points at the end of initialization count as full. FollowAge compares with them to
    // hide the bar, and AverageMaxHp uses them for sudden death.
    Health.MaxHp = Health.Hp;
    notDestroyWhenHpLeft = leavesRuin;
    Effects.UseCooldownEffect();
    SubscribeToMessages(MessageID::SuddenDead);
    Start(FollowAge());
}

void Castle::DecrementHp(float damage, bool isShowAnimate) {
    // The exchange sets isUnderAttack before the call, because ShowAttackRing refuses to show the
    // ring while attackers exist and the flag is false. Later hits find the flag set and don't
    // show the ring again. Sudden death passes false for isShowAnimate and so never shows it.
    if (damage > 0 && isShowAnimate && Attackers.CountAttackUnit() > 0 && !std::exchange(isUnderAttack, true))
        ShowAttackRing(true);
    MapObject::DecrementHp(damage, isShowAnimate);
}

void Castle::ShowAttackRing(bool isShow) {
    if (isShow && !isUnderAttack && Attackers.CountAttackUnit() > 0)
        return;  // the attackers are still on their way
    // Hiding the ring ends the state of attack, so the next hit shows it again. Showing it leaves
    // the state as it was.
    isUnderAttack = isUnderAttack && isShow;
    MapObject::ShowAttackRing(isShow);
    for (const engine::Ref<Object>& indicator : attackIndicators)
        if (indicator)
            indicator->SetActive(isShow);
}

// Attackers aim at a flat ellipse around the castle, not at its centre. With a halfWidth of 2, the
// direction (1, 0) gives a point 1.4 to the right, and (0, 1) one only 0.4 up. Until a view with
// an obstacle has been shown, halfWidth is 0 and the target is the centre.
engine::Vec3 Castle::GetTargetPosition(engine::Vec3 source) const {
    constexpr engine::Vec2 walls{0.7f, 0.2f};
    return Position() + engine::Vec3(engine::Direction(source - Position()) * walls * halfWidth);
}

engine::Task<> Castle::FollowAge() {
    co_await engine::EndOfFrame();
    // The player's own bar stays hidden while the castle is unharmed.
    if (hpMapObject && IsLocal())
        hpMapObject->Owner()->SetActive(Health.Hp < Health.MaxHp);
    while (AttachedPlayerController) {
        const CastleAgesModel& age = AttachedPlayerController->CurrentAge();
        if (age.Id == shownAge) {
            co_await engine::NextFrame();
            continue;
        }
        UpdateParams(age);
        // Ages that pass within this second are skipped: if the owner goes from 2 to 4 meanwhile,
        // the castle never shows 3.
        co_await engine::Seconds(1);
    }
}

void Castle::UpdateParams(const CastleAgesModel& levelCastle) {
    if (!AttachedPlayerController || hasFallen || levelCastle.Id == shownAge)
        return;
    // The first look appears in silence, because shownAge is still -1 then.
    if (shownAge >= 0 && IsLocal() && growClip)
        SoundManager::PlaySound(growClip);  // heard wherever the camera is
    shownAge = levelCastle.Id;
    const auto age = static_cast<std::size_t>(levelCastle.Id);
    ActivateCastleView(age);
    // The old guns must go before the loop below, since CreateAttackBuild only appends to the
    // list.
    RemoveGuns();

    // An age without an animation of its own keeps the previous one.
    if (age < otherSpines.size() && otherSpines[age]) {
        spineAnimation = otherSpines[age];
        spineAnimation->Init(*this);
        SetSkin();
    }
    Object* container = age < protectContainers.size() ? protectContainers[age].Get() : nullptr;
    for (std::size_t i = 0; container && attackSlot && i < static_cast<std::size_t>(levelCastle.CountSlots); ++i) {
        // Guns without a place of their own stand at the container itself. With 3 slots and 2
        // children, they stand at child 0, child 1 and the container.
        Object& slot = i < container->Children().size() ? *container->Children()[i] : *container;
        // Only the first gun gets the animation, as the castle has just one to share.
        Start(CreateAttackBuild(slot, i == 0 ? spineAnimation : engine::Ref<SpineAnimation>()));
    }
    UpdateDeltaHp(Health.DeltaHp());
}

void Castle::ActivateCastleView(std::size_t index) {
    // An index beyond the list hides all pictures.
    for (std::size_t i = 0; i < castlesView.size(); ++i)
        if (castlesView[i])
            castlesView[i]->SetActive(i == index);
    // A view without an obstacle leaves halfWidth at the value of the previous age.
    if (const Object* view = index < castlesView.size() ? castlesView[index].Get() : nullptr)
        if (const auto* obstacle = view->Get<engine::NavObstacle>())
            halfWidth = obstacle->radius;
    if (hpMapObject && index < barPlaces.size()) {
        Object& bar = *hpMapObject->Owner();
        // Only x and y come from the age; z is kept, so the drawing depth of the bar doesn't
        // change.
        bar.SetLocalPosition({barPlaces[index], bar.LocalPosition().z});
    }
}

Object* Castle::CastlesTransform() const { return castlesView.empty() ? nullptr : castlesView.back().Get(); }

engine::NavObstacle* Castle::CastlesObstacle() const {
    return CastlesTransform() ? CastlesTransform()->Get<engine::NavObstacle>() : nullptr;
}

void Castle::RemoveGuns() {
    // A gun may already have been destroyed elsewhere, so each reference is checked.
    for (const engine::Ref<ProtectBuild>& gun : guns)
        if (gun)
            engine::DestroyNow(gun->Owner());
    guns.clear();
}

engine::Task<> Castle::CreateAttackBuild(Object& parent, engine::Ref<SpineAnimation> spine) {
    auto* gun = engine::Instantiate(attackSlot.Get(), parent.Position(), &parent);
    guns.emplace_back(gun);
    gun->IsActiveObject = true;
    gun->PlayerId = PlayerId;
    gun->AttachedPlayerController = AttachedPlayerController;
    gun->Map = Map;
    // The range, the damage and the fire time are copied. If they change in the castle later, this
    // gun doesn't follow.
    gun->RadiusAttack = radiusAttack;
    gun->Attack = Attack;
    gun->AttackTime = attackTime;
    gun->spineAnimation = spine;
    // The gun shoots only on the device that plays this player; elsewhere it starts paused.
    gun->PauseAttack = !AttachedPlayerController->IsPlayedHere();
    // Listeners get the gun with all its values set, but before the animation's parent is put
    // right below.
    onGun.Raise(*gun);
    co_await engine::NextFrame();
    // Checked after the wait, because the animation may have gone meanwhile. For guns after the
    // first it is empty anyway.
    if (spine)
        // The gun has made itself the animation's parent, but the clips depend on the direction of the castle.
        spine->ParentMapObject = this;
}

engine::Task<> Castle::LockForceSetHp() {
    isLockForceSetHp = true;
    co_await engine::Seconds(1);
    isLockForceSetHp = false;
}

void Castle::ForceSetHp(float hp) {
    // A value that comes during the lock is dropped, not kept for later.
    if (!isLockForceSetHp)
        MapObject::ForceSetHp(hp);
}

void Castle::UpdateDeltaHp(float delta) {
    MapObject::UpdateDeltaHp(delta);
    // The castle must fall only once, though UpdateDeltaHp may be called again with 0. Before
    // initialization, a 0 doesn't mean that it was destroyed.
    if (hasFallen || !Initialized())
        return;
    if (delta <= 0)
        Fall();
    else if (const auto* vibration = IsLocal() ? framework::QNGC::Feature<framework::VibrationFeature>() : nullptr)
        vibration->SimpleVibrate(25);
}

void Castle::Fall() {
    // Set first, so that nothing called from here can make the castle fall again or give it new
    // guns.
    hasFallen = true;
    isNotDestroy = true;  // its attackers turn to other targets
    RemoveGuns();
    if (hpMapObject)
        hpMapObject->Owner()->SetActive(false);
    if (spineAnimation) {
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Death);
        // Locked only after the death animation has begun, so that the lock doesn't stop that one.
        spineAnimation->IsLock = true;
    }
    PlayOwnSound(destroyClip);
    // The player's controller runs the task, so the end of the battle doesn't depend on the
    // castle's object.
    if (IsLocal() && AttachedPlayerController)
        AttachedPlayerController->Start(LoseBattle());
}

void Castle::MessagesReceiver(const IGameMessage& message) {
    MapObject::MessagesReceiver(message);
    // Only the device that plays the castle takes its hit points, otherwise each device would
    // subtract them once more.
    if (message.GetMessageId() == MessageID::SuddenDead && AttachedPlayerController->IsPlayedHere())
        Start(SuddenDeath());
}

engine::Task<> Castle::SuddenDeath() {
    for (bool isSpared = false; Health.Hp > 0;) {
        // The setting is used as a fraction: with an average of 1000 and 0.05, each castle loses
        // 50 a second. A castle with more hit points than the average therefore lasts longer.
        const float hunger = AverageMaxHp() * static_cast<float>(P::Get().config->Data.SuddenPercentDecrementHp);
        // The respite of 2.4 seconds is given once at most. If the battle still goes on after it,
        // the postponed blow falls.
        if (!isSpared && Outlasts(hunger)) {
            isSpared = true;
            co_await engine::Seconds(2 * endsAfter);  // meanwhile, the castle with the weaker army falls
        }
        DecrementHp(hunger, false);
        co_await engine::Seconds(1);
    }
}

// Sudden death can destroy several castles in the same second. Then the castle with the stronger army stands longer.
// The known hit points of another device's castle may be a second old.
bool Castle::Outlasts(float hunger) const {
    // A castle that survives the next blow needs no respite.
    if (Health.Hp > hunger)
        return false;
    const float army = ArmyHp(*AttachedPlayerController);
    return std::ranges::any_of(
        BattleManager::GetEnemyPlayers(*AttachedPlayerController->Member, false), [&](const Member* enemy) {
            const MapObject* castle = enemy->PlayerController ? enemy->PlayerController->FirstCastle() : nullptr;
            // With a hunger of 50, a castle played here is about to fall at 50 or less, but one
            // from another device already at 100, since it may have lost 50 unseen. Equal armies
            // spare neither castle.
            return castle && castle->Health.Hp <= (castle->IsPlayedHere() ? 1 : 2) * hunger &&
                   ArmyHp(*enemy->PlayerController) < army;
        });
}

float Castle::AverageMaxHp() const {
    // Starts with this castle, so the count is never 0. Players without a castle are left out of
    // both the sum and the count: 1000 and 2000 give 1500.
    float sum = Health.MaxHp, count = 1;
    for (const Member* other : BattleManager::GetOtherPlayers(*AttachedPlayerController->Member))
        if (const MapObject* castle = other->PlayerController ? other->PlayerController->FirstCastle() : nullptr) {
            sum += castle->Health.MaxHp;
            ++count;
        }
    return sum / count;
}

}  // namespace game
