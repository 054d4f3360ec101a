#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "game/units/fight/FightUnit.h"

namespace game {
class Bullet;

// Shoots, at one enemy or at several at once. What it shoots hurts when it arrives.
class DistanceFightUnit : public FightUnit {
public:
    void Describe(engine::Archive& archive) override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void DecrementHpOnTarget(const Hit& hit) override;

    bool IsDecrementHp = true;                       // false: its shots are only seen
    engine::Event<int, bool, bool> onShootToTarget;  // the target's spawn id; does it start abilities? false

    // One shot at a target. It begins where `bulletPosStart` is.
    class ShotToTargetBuilder {
    public:
        void Shot() const;

        Bullet& bullet;  // what it is a copy of
        FightUnit& attacking;
        const Hit& hit;
        float attackDistance;
        engine::Vec3 bulletPosStart;
    };

    // Through where a shot flies: always upwards in a bow, which is higher the more of the range it takes.
    // None for one so short that it flies straight.
    static std::optional<engine::Vec2> TopOfBow(engine::Vec2 from, engine::Vec2 to, float range);

protected:
    bool IsCanDetourTarget() const override { return false; }

private:
    void Shoot(const Hit& hit);

    engine::Ref<Bullet> bullet;                       // what it shoots copies of
    engine::Ref<engine::Object> startBulletPosition;  // none: from where it stands
    int countShootUnit = 1;
};

}  // namespace game
