#pragma once

#include "game/units/IAttacker.h"
#include "game/units/MapObject.h"

namespace engine {
class NavObstacle;
}

namespace game {
class Bullet;

// A tower: shoots at the nearest enemy around it, at units before buildings. The guns on a castle's walls are such,
// too.
class ProtectBuild : public MapObject, public IAttacker {
public:
    ProtectBuild();
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    float RadiusAttack = 0;  // of guns without a record of their own: set by the castle that places them
    engine::Ref<MapObject> LastAttackedEnemy;
    engine::Event<int> onShootToTarget;  // its spawn id

    std::string_view KindName() const override { return "ProtectBuild"; }  // whatever it shoots
    engine::Vec3 GetTargetPosition(engine::Vec3 source) const override;    // in front of it
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    virtual void AttackObject(const Hit& hit);
    float AttackDistance() const override { return RadiusAttack; }
    void DecrementHpOnTarget(const Hit& hit) override { AttackObject(hit); }
    void MouseDown() override;  // shows a cross; another tap while it is there pulls the tower down

protected:
    void OnStartInit() override;
    void OnInitComplete() override;
    engine::Vec3 Muzzle() const;  // where its bullets start, and from where it looks

private:
    engine::Task<> Cycle();
    void AttackNearest();
    void LoseShots();
    void Fire();
    void LeaveLastAttacked();
    engine::Task<> ShowCross();

    engine::Ref<Bullet> bullet;  // what it shoots copies of
    engine::Ref<engine::Object> startBulletPosition;
    engine::Ref<engine::Object> destroyCross;  // none: its player cannot pull it down
    engine::Asset<engine::SoundClip> towerDestroyClip;
    engine::Ref<engine::NavObstacle> obstacle;  // what stands in the way of others
    engine::Ref<MapObject> aimedAt;             // until it fires
};

}  // namespace game
