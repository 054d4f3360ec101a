#pragma once

#include <vector>

#include "engine/base/Referable.h"
#include "game/units/moves/MoveTarget.h"

namespace game {
class FightUnit;
class MapObject;

// Fighters that joined the battle together, for example those of one purchase. They attack together.
class Squad {
public:
    std::vector<engine::Ref<FightUnit>> Units;  // null references are destroyed fighters

    void AttackAllUnitsTo(MapObject& target, bool isSaveAttackTarget);
    void MoveAllUnitsTo(const MoveTarget& target, float minDistance);
    void ClearAllSaveAttackTarget(bool isClearTargets);
    void LockAutoAttackForAll(bool isLock);
    void UnsetHoldForAll();
    bool IsAttacked() const;  // also true while one of them attacks
};

}  // namespace game
