/*
 * Keeps the target's attack ring in step with its attacking units: shown when one is added, hidden
 * when none is left.
 */
#include "game/units/Attackers.h"

#include "game/units/MapObject.h"

namespace game {

void Attackers::AddAttackUnit(MapObject& unit) {
    if (attackedUnits.Add(unit))
        target.ShowAttackRing(true);
}

void Attackers::RemoveAttackUnit(const MapObject* unit) {
    attackedUnits.Remove(unit);
    if (attackedUnits.IsEmpty())
        target.ShowAttackRing(false);
}

}  // namespace game
