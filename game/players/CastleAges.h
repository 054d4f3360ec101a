#pragma once

#include <cstdint>

#include "engine/core/Task.h"
#include "game/units/UpgradeWorker.h"

namespace game {
class CastleAgesModel;
class InfoUpgrade;
class ModelMapObject;
class PlayerController;

// The age that a player's castle has reached in this battle, and what it allows.
class CastleAges {
public:
    explicit CastleAges(PlayerController& player) : player(player) {}

    int CastleLevel() const { return castleLevel; }  // from 0 on
    const CastleAgesModel& CurrentAge() const;
    const CastleAgesModel* TryGetCastleUpgrade(int level) const;  // none: there is no such age
    const CastleAgesModel* TryGetNextCastleUpgrade() const { return TryGetCastleUpgrade(castleLevel + given + 1); }
    bool IsMaxUpgradeCastle() const { return !TryGetCastleUpgrade(castleLevel + 1); }
    bool IsUpgrading() const { return isUpgrading; }

    // The next age: paid now, reached after the cool-down of the present one. False: there is none, it is on its way
    // already, or the condition refuses its price.
    bool UpgradeCastle(const UpgradeWorker::ConditionMoney& condition, const UpgradeWorker::DecrementMoney& decrement);
    engine::Task<> UpgradeCastleToAge(int age);  // so many ages more, at once and for free

    int GetMaxCountWorkers() const;
    bool CheckLockUpgradeByCastle(const InfoUpgrade& upgrade) const;  // the present age does not allow it yet
    bool IsLockedIdUnitByCastle(const ModelMapObject& model) const;

private:
    engine::Task<> CompleteUpgradeCastle(float wait);
    void Rise();

    PlayerController& player;
    int castleLevel = 0;
    int given = 0;  // ages that are about to come, so that nobody pays the same one twice
    bool isUpgrading = false;
};

}  // namespace game
