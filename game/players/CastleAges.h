#pragma once

#include "engine/core/Task.h"
#include "game/units/UpgradePayment.h"

namespace game {
class CastleAgesModel;
class InfoUpgrade;
class ModelMapObject;
class PlayerController;

class CastleAges {
public:
    explicit CastleAges(PlayerController& player) : player(player) {}

    int CastleLevel() const { return castleLevel; }  // the first age is 0
    const CastleAgesModel& CurrentAge() const;
    const CastleAgesModel* TryGetCastleUpgrade(int level) const;
    const CastleAgesModel* TryGetNextCastleUpgrade() const { return TryGetCastleUpgrade(castleLevel + given + 1); }
    bool IsMaxUpgradeCastle() const { return !TryGetCastleUpgrade(castleLevel + 1); }
    bool IsUpgrading() const { return isUpgrading; }

    // Buys the next age. The player pays now and reaches it after the cool-down of the current one. Returns false if
    // nothing was bought.
    bool UpgradeCastle(const ConditionMoney& condition, const DecrementMoney& decrement);
    engine::Task<> UpgradeCastleToAge(int age);  // adds this many ages for free, without their cool-downs

    int GetMaxCountWorkers() const;
    bool CheckLockUpgradeByCastle(const InfoUpgrade& upgrade) const;
    bool IsLockedIdUnitByCastle(const ModelMapObject& model) const;

private:
    engine::Task<> CompleteUpgradeCastle(float wait);
    void Rise();

    PlayerController& player;
    int castleLevel = 0;
    int given = 0;  // free ages that are about to begin, so that the player doesn't pay for them
    bool isUpgrading = false;
};

}  // namespace game
