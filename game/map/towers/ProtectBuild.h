#pragma once

#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"

namespace engine {
class NavObstacle;
}

namespace game {
class Bullet;

// A tower. It shoots at the nearest enemy in its range, at units before buildings. The guns on a castle's walls are
// towers, too.
class ProtectBuild : public MapObject, public IAttacker {
public:
    ProtectBuild();
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    float RadiusAttack = 0;  // the castle sets it for its guns, which have no record of their own
    engine::Ref<MapObject> LastAttackedEnemy;
    engine::Event<int> onShootToTarget;  // raised with the target's spawn id

    std::string_view KindName() const override { return "ProtectBuild"; }  // all kinds of towers are in one list
    engine::Vec3 GetTargetPosition(engine::Vec3 source) const override;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    virtual void AttackObject(const Hit& hit);
    float AttackDistance() const override { return RadiusAttack; }
    void DecrementHpOnTarget(const Hit& hit) override { AttackObject(hit); }
    // For towers with a destroyCross: the first tap shows the cross, and a second one while it is there pulls the tower
    // down. The game has no such towers now.
    void MouseDown() override;

protected:
    void OnStartInit() override;
    void OnInitComplete() override;
    engine::Vec3 Muzzle() const;  // where its shots start, and from where its range is measured

private:
    engine::Task<> Cycle();
    void AttackNearest();
    void LoseShots();
    void Fire();
    void LeaveLastAttacked();
    engine::Task<> ShowCross();

    engine::Ref<Bullet> bullet;
    engine::Ref<engine::Object> startBulletPosition;
    engine::Ref<engine::Object> destroyCross;  // shows that the next tap pulls the tower down; can be null
    engine::Asset<engine::SoundClip> towerDestroyClip;
    engine::Ref<engine::NavObstacle> obstacle;
    engine::Ref<MapObject> aimedAt;
};

}  // namespace game
