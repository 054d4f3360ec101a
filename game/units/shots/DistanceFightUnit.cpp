#include "game/units/shots/DistanceFightUnit.h"

#include "engine/objects/Pick.h"
#include "game/map/MapController.h"
#include "game/units/Surroundings.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/shots/Bullet.h"

namespace game {

namespace {

constexpr float besideTarget = 8;   // map units around the target, in which the unit finds more targets
constexpr float shortestBow = 2;    // in map units; nearer targets are shot at in a straight line
constexpr float highestBow = 1.5f;  // map units above the straight line

}  // namespace

void DistanceFightUnit::Describe(engine::Archive& archive) {
    FightUnit::Describe(archive);
    archive("bullet", bullet)("startBulletPosition", startBulletPosition);
}

void DistanceFightUnit::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    FightUnit::SetAllParameters(upgradeWorker, isUpdateParameter);
    countShootUnit = upgradeWorker.GetPropertyDataByName(idInConfig, UpgradableParam::CountShootTarget).GetValueInt();
}

void DistanceFightUnit::DecrementHpOnTarget(const Hit& hit) {
    if (!hit.target)
        return;
    const MapObject& target = *hit.target;
    onShootToTarget.Raise(target.spawnId, hit.isUseEffect, false);
    Shoot(hit);
    if (countShootUnit <= 1)
        return;
    int left = countShootUnit - 1;
    const auto isOther = [&target](const MapObject& object) { return &object != &target && object.CanBeAttacked(); };
    for (MapObject* other : Surroundings(target).FindObjectsInRadiusImmediate(besideTarget, Whose::Mine, isOther))
        if (left-- > 0)
            Shoot({.attacker = this, .target = other, .isUseEffect = hit.isUseEffect});
}

void DistanceFightUnit::Shoot(const Hit& hit) {
    if (!bullet || !Map)
        return;
    const engine::Vec3 from = Position();
    const engine::Vec3 muzzle = startBulletPosition ? startBulletPosition->Position() : engine::Vec3(from.x, from.y);
    Hit shot = hit;
    if (!IsDecrementHp)
        shot.attacker = {};
    ShotToTargetBuilder{*bullet, *this, shot, AttackDistance(), muzzle}.Shot();
}

void DistanceFightUnit::ShotToTargetBuilder::Shot() const {
    const engine::Vec3 from = attacking.Position();
    attacking.Map->Bullets.Rent(bullet, attacking, bulletPosStart)
        .Shoot(hit, TopOfBow(from, hit.target->GetTargetPosition(from), attackDistance));
}

std::optional<engine::Vec2> DistanceFightUnit::TopOfBow(engine::Vec2 from, engine::Vec2 to, float range) {
    const float distance = engine::Distance(from, to);
    if (distance < shortestBow)
        return {};
    const float bend = range > distance ? distance / range : 1;
    const engine::Vec2 way = engine::Direction(to - from);
    const engine::Vec2 up = way.x < 0 ? engine::Vec2{way.y, -way.x} : engine::Vec2{-way.y, way.x};
    return (from + to) / 2 + up * bend * highestBow;
}

}  // namespace game
