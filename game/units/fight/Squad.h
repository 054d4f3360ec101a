#pragma once

#include <vector>

#include "engine/base/Referable.h"
#include "game/units/moves/MoveTarget.h"

namespace game {
class FightUnit;
class MapObject;

// The fighters of one card. They take their orders together.
class Squad {
public:
    std::vector<engine::Ref<FightUnit>> Units;  // some may have ended

    void AttackAllUnitsTo(MapObject& target, bool isSaveAttackTarget);
    void MoveAllUnitsTo(const MoveTarget& target, float minDistance);
    void ClearAllSaveAttackTarget(bool isClearTargets);
    void LockAutoAttackForAll(bool isLock);
    void UnsetHoldForAll();
    bool IsAttacked() const;  // or attacks
};

}  // namespace game
