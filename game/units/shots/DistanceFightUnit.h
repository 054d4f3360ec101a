#pragma once

#include <optional>

#include "game/units/fight/FightUnit.h"
#include "game/units/shots/IShooter.h"

namespace game {
class Bullet;

// Shoots, at one enemy or at several at once. What it shoots hurts when it arrives.
class DistanceFightUnit : public FightUnit, public IShooter {
public:
    void Describe(engine::Archive& archive) override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void OnBulletHit(MapObject& target) override { DealDamage(target); }

    // Through where a shot flies: always upwards in a bow, which is higher the more of the range it takes.
    // None for one so short that it flies straight.
    static std::optional<engine::Vec2> TopOfBow(engine::Vec2 from, engine::Vec2 to, float range);

protected:
    void DecrementHpOnTarget(MapObject& target) override;
    bool IsCanDetourTarget() const override { return false; }

private:
    void Shoot(MapObject& target);

    engine::Ref<Bullet> bullet;                       // what it shoots copies of
    engine::Ref<engine::Object> startBulletPosition;  // none: from where it stands
    int countShootUnit = 1;
};

}  // namespace game
