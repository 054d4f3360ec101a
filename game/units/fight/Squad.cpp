/*
 * Passes one command on to each fighter of a group that still exists, and reports whether the
 * group is in a fight; destroyed fighters stay in the list as null references, so each loop skips
 * them.
 */
#include "game/units/fight/Squad.h"

#include <algorithm>

#include "game/units/fight/FightUnit.h"

namespace game {

void Squad::AttackAllUnitsTo(MapObject& target, bool isSaveAttackTarget) {
    for (const engine::Ref<FightUnit>& unit : Units)
        if (unit) {
            unit->ForgetSaveAttackTarget();
            unit->AttackTo(target, isSaveAttackTarget);
        }
}

void Squad::MoveAllUnitsTo(const MoveTarget& target, float minDistance) {
    for (const engine::Ref<FightUnit>& unit : Units)
        if (unit)
            unit->MoveToTarget({.target = target, .minDistance = minDistance});
}

void Squad::ClearAllSaveAttackTarget(bool isClearTargets) {
    for (const engine::Ref<FightUnit>& unit : Units)
        if (unit)
            unit->ClearTargets(isClearTargets);
}

void Squad::LockAutoAttackForAll(bool isLock) {
    for (const engine::Ref<FightUnit>& unit : Units) {
        // Holding units are skipped for unlocking too, so UnsetHoldForAll must come first if they
        // are to be reached.
        if (!unit || unit->IsHold())  // a unit that holds its place does so whatever the others do
            continue;
        if (isLock)
            unit->RemoveFromAttackedList();
        unit->SetLockAutoAttack(isLock);
    }
}

void Squad::UnsetHoldForAll() {
    for (const engine::Ref<FightUnit>& unit : Units)
        if (unit)
            unit->UnsetHoldState();
}

// One fighter with a target, or with an entry in its list of attacked units, is enough; an empty
// squad gives false.
bool Squad::IsAttacked() const {
    return std::ranges::any_of(Units, [](const engine::Ref<FightUnit>& unit) {
        return unit && (unit->AttackTarget() || !unit->Attackers.AttackedUnits().IsEmpty());
    });
}

}  // namespace game
