#include "game/ai/fighters/FightUnitAutoAttackState.h"

#include <algorithm>

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "game/ai/FsmAgent.h"
#include "game/units/MapObject.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

constexpr float betweenSearches = 0.5f;  // seconds
constexpr int turns = 16;                // spreads the searches of units that were created together over several frames

bool IsEnemy(const MapObject& object) { return object.CanBeAttacked() && !object.isBothPlayerOwner; }

bool IsCastle(const MapObject* object) { return object && object->KindName() == "Castle"; }

MapObject* GetClosestTarget(const FightUnit& unit, std::span<MapObject* const> objects) {
    return Surroundings::TryFindClosestEnemyFromList(
        unit.Position(), objects, [&unit](const MapObject& object) { return unit.CheckAttackOtherFightUnit(object); });
}

bool CanStrike(const MapObject& enemy, const FightUnit& unit) {
    const auto* armed = dynamic_cast<const IAttacker*>(&enemy);
    return armed && engine::Distance(enemy.Position(), unit.Position()) < armed->AttackDistance();
}

}  // namespace

engine::Task<> FightUnitAutoAttackState::UpdateState(engine::Object& gameObject) {
    float wait = betweenSearches;
    if (!unit) {
        unit = gameObject.Get<FightUnit>();
        if (!unit) {
            engine::Destroy(gameObject.Get<FsmAgent>());
            co_return;
        }
        wait *= static_cast<float>(unit->spawnId % turns) / turns;
    }
    ChooseTarget();
    co_await engine::Seconds(wait);
}

void FightUnitAutoAttackState::ChooseTarget() const {
    const MapObject* current = unit->AttackTarget();
    MapObject* saved = unit->SaveAttackTarget();
    const bool isFree = MayPickAnother();
    if (current && !(isFree && (saved || unit->IsHold())))
        return;  // the unit needs no new target, and searching for one is expensive
    const FoundObjects enemies = Surroundings(*unit).FindObjectsInRadiusImmediate(
        unit->RadiusAgr(), Whose::Enemies,
        [this](const MapObject& object) { return IsEnemy(object) && !LeadsBack(object); });
    const auto canHit = [this](const MapObject* enemy) { return unit->CheckAttackOtherFightUnit(*enemy); };
    if (std::any_of(enemies.begin(), enemies.end(), canHit)) {
        if (isFree)
            AttackNearest(enemies);
    } else if (current && !LeadsBack(*current)) {
        return;
    } else if (saved) {
        if (saved->CanTakeAttacker() && !unit->IsLockAutoAttack())
            unit->AttackTo(*saved, true);
    } else if (!unit->IsUnderOrder() && unit->Stance() != Stance::Attacks) {
        TriggeredOnAttack(unit->Attackers.AttackedTowers().IsEmpty() ? unit->Attackers.AttackedUnits()
                                                                     : unit->Attackers.AttackedTowers());
    }
}

// True if the player has sent the unit to attack a castle, and this enemy is behind the unit and can't hit it. A unit
// that chased every worker behind it would soon be at home again.
bool FightUnitAutoAttackState::LeadsBack(const MapObject& enemy) const {
    constexpr float aside = 2;  // map units
    const MapObject* castle = unit->SaveAttackTarget();
    if (!unit->IsLocal() || !IsCastle(castle) || CanStrike(enemy, *unit))
        return false;
    const engine::Vec3 goal = castle->Position();
    return engine::Distance(enemy.Position(), goal) > engine::Distance(unit->Position(), goal) + aside;
}

bool FightUnitAutoAttackState::MayPickAnother() const {
    const MapObject* current = unit->AttackTarget();
    if (current && !IsCastle(current) && unit->IsInReach(*current))
        return false;  // a unit that always turned to the nearest enemy would hardly ever hit one
    // A unit that holds its position can't follow its target, so it may choose another one.
    const bool isIdle = (!current || IsCastle(current) || unit->IsHold()) && !unit->IsMoving();
    return (isIdle || IsCastle(unit->SaveAttackTarget())) && !unit->IsLockAutoAttack();
}

void FightUnitAutoAttackState::AttackNearest(const FoundObjects& enemies) const {
    MapObject* target = GetClosestTarget(*unit, {enemies.begin(), enemies.end()});
    if (target && target != unit->AttackTarget() && target->CanTakeAttacker())
        unit->AttackTo(*target, false);
}

void FightUnitAutoAttackState::TriggeredOnAttack(const MapObjectList& attackers) const {
    FoundObjects present;
    for (const engine::Ref<MapObject>& attacker : attackers.All())
        if (attacker)
            present.Add(*attacker);
    if (MapObject* target = GetClosestTarget(*unit, {present.begin(), present.end()}))
        unit->AttackTo(*target, false);
}

}  // namespace game
