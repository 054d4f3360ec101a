/*
 * Runs a tower's attack loop. Cycle waits out pauses, calls AttackNearest, and sleeps for
 * AttackTime. AttackNearest stores its choice in aimedAt, and Fire reads it, either at once or
 * when the attack animation calls back. Fire hands the hit to AttackObject, which rents a bullet
 * from the map or, for a tower without one, tries an ability instead. LastAttackedEnemy remembers
 * whose Attackers list holds this tower, so that the entry can be removed on a change of target,
 * when no enemy is found, and on destruction.
 */
#include "game/map/towers/ProtectBuild.h"

#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/paths/NavObstacle.h"
#include "engine/sound/SoundClip.h"
#include "game/common/SpineAnimNames.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/units/Effect.h"
#include "game/units/SpineAnimation.h"
#include "game/units/Surroundings.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/moves/ISpacePositionUnit.h"
#include "game/units/shots/Bullet.h"

namespace game {

namespace {

constexpr float fallTime = 1,     // seconds that a ruin stays
    betweenLooks = 0.7f;          // seconds between two attacks
constexpr float seesFurther = 2;  // map units that a tower sees farther than it shoots

bool ConditionEnemy(const MapObject& object) { return object.CanBeShotAt(); }
// The pointer form of the cast gives null for other objects, which becomes false; a cast to a
// reference would throw.
bool IsUnit(const MapObject& object) { return dynamic_cast<const ISpacePositionUnit*>(&object); }

}  // namespace

ProtectBuild::ProtectBuild() {
    spineDestroyDelay = fallTime;
    // Describe lists AttackTime too, so a value in the archive replaces this default.
    AttackTime = betweenLooks;
}

void ProtectBuild::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("bullet", bullet)("startBulletPosition", startBulletPosition)("towerDestroyClip", towerDestroyClip)(
        "AttackTime", AttackTime)("destroyCross", destroyCross);
}

void ProtectBuild::OnStartInit() {
    MapObject::OnStartInit();
    obstacle = Owner()->Get<engine::NavObstacle>();
}

void ProtectBuild::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    RadiusAttack = upgradeWorker.GetPropertyDataByName(idInConfig, UpgradableParam::RadiusAttack).GetValueFloat();
    // The fog opens a bit beyond the range: a range of 5 clears a circle of 7.
    SetFogCircleSize(RadiusAttack + seesFurther);
}

void ProtectBuild::OnInitComplete() {
    MapObject::OnInitComplete();
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle);
    Effects.UseCooldownEffect();
    Start(Cycle());
}

void ProtectBuild::OnDestroy() {
    MapObject::OnDestroy();
    if (Health.Hp <= 0)  // otherwise the tower was only removed, for example sold
        PlayOwnSound(towerDestroyClip);
    LeaveLastAttacked();
}

engine::Vec3 ProtectBuild::Muzzle() const { return startBulletPosition ? startBulletPosition->Position() : Position(); }

// Gives a point on the side facing the source, two radii from the obstacle's center, rather than
// the center itself. With the center at x = 10, a radius of 1 and a source at x = 0, the point is
// at x = 8, given a direction of unit length.
engine::Vec3 ProtectBuild::GetTargetPosition(engine::Vec3 source) const {
    if (!obstacle)
        return Position();
    const engine::Vec3 center = Position() + engine::Vec3(obstacle->center);
    return center - engine::Vec3(engine::Direction(center - source) * (2 * obstacle->radius));
}

void ProtectBuild::MouseDown() {
    MapObject::MouseDown();
    if (!destroyCross)
        return;
    if (!destroyCross->IsActiveSelf()) {
        Start(ShowCross());
        return;
    }
    destroyCross->SetActive(false);
    DecrementHp(Health.Hp, false);
}

engine::Task<> ProtectBuild::ShowCross() {
    destroyCross->SetActive(true);
    // MouseDown has no flag but the cross's active state, so the second tap must come within this
    // time. Later, a tap just shows the cross again.
    co_await engine::Seconds(1.5f);
    destroyCross->SetActive(false);
}

engine::Task<> ProtectBuild::Cycle() {
    while (true) {
        // The pause is tested before each attack, so one that begins during the sleep below holds
        // back the next attack but doesn't lengthen the sleep.
        co_await engine::Until([this] { return !PauseAttack && !IsPaused(); });
        AttackNearest();
        co_await engine::Seconds(AttackTime);
    }
}

void ProtectBuild::AttackNearest() {
    // The range is measured from the muzzle, while the closest enemy below is chosen by its
    // distance from the tower's own position.
    FoundObjects enemies =
        Surroundings(*this).FindObjectsInRadius(RadiusAttack, Whose::Enemies, Muzzle(), ConditionEnemy);
    if (enemies.empty())
        return LeaveLastAttacked();
    // The first pass accepts units alone, so a unit 4 away wins over a building 2 away. The second
    // pass runs if there is no unit.
    MapObject* nearest = Surroundings::TryFindClosestEnemyFromList(Position(), enemies.List(), IsUnit);
    if (!nearest)
        nearest = Surroundings::TryFindClosestEnemyFromList(Position(), enemies.List());
    if (!nearest || !IsActiveObject || !AttachedPlayerController->InViewArea(nearest->Position()))
        return LoseShots();
    // Kept in a field because the animation calls Fire later, after this method has returned.
    aimedAt = nearest;
    if (!spineAnimation) {
        Fire();
        return;
    }
    spineAnimation->RotateStaticSpineToDirection(nearest->Position());
    spineAnimation->PlaySpineAnimation(
        SpineAnimNames::Attack, [this] { Fire(); },
        [this] { spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle); });
}

void ProtectBuild::LoseShots() {
    // Shots of other towers lie below the same parent, so each one's owner is checked before it
    // goes back to the pool.
    for (Bullet* shot : Map->MoveItems()->GetBelow<Bullet>())
        if (shot->IsOf(*this))
            Map->Bullets.Return(*shot);
}

void ProtectBuild::Fire() {
    PlayOwnSound(attackSound);
    // Tested again here, as time may have passed since AttackNearest chose the target.
    if (!aimedAt)
        return;
    onShootToTarget.Raise(aimedAt->spawnId);
    AttackObject({.attacker = this, .target = aimedAt});
}

void ProtectBuild::AttackObject(const Hit& hit) {
    if (!bullet) {
        hit.TryAbility(EffectCategory::Attack);
        return;
    }
    // The order matters: the ability is tried only with a map and a target, and if it reports
    // true, no bullet is rented.
    if (!Map || !hit.target || hit.TryAbility(EffectCategory::StartAttack))
        return;
    Map->Bullets.Rent(*bullet, *this, Muzzle()).Shoot(hit);
    if (!hit.attacker)
        return;  // a copy of another device's tower only shows its shots
    // This must come before the assignment below, because LeaveLastAttacked finds the old enemy
    // through the field.
    if (LastAttackedEnemy != hit.target)
        LeaveLastAttacked();
    LastAttackedEnemy = hit.target;
    if (LastAttackedEnemy)
        LastAttackedEnemy->Attackers.AddAttackTower(*this);
}

void ProtectBuild::LeaveLastAttacked() {
    // The field keeps its value. AttackObject adds the tower again with each shot that has an
    // attacker, so a return to the same enemy restores the entry.
    if (LastAttackedEnemy)
        LastAttackedEnemy->Attackers.RemoveAttackTower(this);
}

}  // namespace game
