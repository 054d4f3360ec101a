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

    // False: another device plays the unit. Its shots are only shown here, and do no damage.
    bool IsDecrementHp = true;
    // For the other device: the target's spawn id, isUseEffect, and a value that is always false.
    engine::Event<int, bool, bool> onShootToTarget;

    class ShotToTargetBuilder {
    public:
        void Shot() const;

        Bullet& bullet;
        FightUnit& attacking;
        const Hit& hit;
        float attackDistance;
        engine::Vec3 bulletPosStart;
    };

    // The top of a shot's arc. The arc never bends downwards, and it is higher the more of its range the shot needs.
    // Empty if the target is so near that the shot flies straight.
    static std::optional<engine::Vec2> TopOfBow(engine::Vec2 from, engine::Vec2 to, float range);

protected:
    bool IsCanDetourTarget() const override { return false; }

private:
    void Shoot(const Hit& hit);

    engine::Ref<Bullet> bullet;                       // its shots are copies of this
    engine::Ref<engine::Object> startBulletPosition;  // where shots start; null: at the unit's position
    int countShootUnit = 1;
};

}  // namespace game
