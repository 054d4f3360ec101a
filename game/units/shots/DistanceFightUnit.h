#pragma once

#include <optional>

#include "engine/base/Event.h"
#include "game/units/fight/FightUnit.h"

namespace game {
class Bullet;

class DistanceFightUnit : public FightUnit {
public:
    void Describe(engine::Archive& archive) override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    void DecrementHpOnTarget(const Hit& hit) override;

    bool IsDecrementHp = true;                       // false: its shots are only shown, and do no damage
    engine::Event<int, bool, bool> onShootToTarget;  // the target's spawn id, isUseEffect, and always false

    class ShotToTargetBuilder {
    public:
        void Shot() const;

        Bullet& bullet;
        FightUnit& attacking;
        const Hit& hit;
        float attackDistance;
        engine::Vec3 bulletPosStart;
    };

    // The top of a shot's arc. The arc always bends upwards, and it is higher the more of its range the shot needs.
    // Empty if the target is so near that the shot flies straight.
    static std::optional<engine::Vec2> TopOfBow(engine::Vec2 from, engine::Vec2 to, float range);

protected:
    bool IsCanDetourTarget() const override { return false; }

private:
    void Shoot(const Hit& hit);

    engine::Ref<Bullet> bullet;                       // copied for each shot
    engine::Ref<engine::Object> startBulletPosition;  // where shots start; null: at the unit's position
    int countShootUnit = 1;
};

}  // namespace game
