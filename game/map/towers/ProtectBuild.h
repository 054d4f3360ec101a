#pragma once

#include <vector>

#include "game/units/MapObject.h"
#include "game/units/shots/IShooter.h"

namespace game {
class Bullet;

// A tower: shoots at the nearest enemy around it, at units before buildings. The guns on a castle's walls are such,
// too.
class ProtectBuild : public MapObject, public IShooter {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    bool IsLockAttack = false;
    float RadiusAttack = 0;   // of guns without a record of their own: set by who placed them
    float AttackTime = 0.7f;  // seconds between two looks for enemies
    engine::Ref<MapObject> LastAttackedEnemy;

    engine::Vec3 GetTargetPosition(engine::Vec3 source) const override;  // in front of it
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;
    virtual void AttackObject(MapObject& enemy);
    void OnBulletHit(MapObject& target) override;

protected:
    void OnInitComplete() override;
    engine::Vec3 Muzzle() const;  // where its bullets start, and from where it looks

private:
    engine::Task<> Cycle();
    void AttackNearest();

    engine::Ref<Bullet> bullet;  // what it shoots copies of
    engine::Ref<engine::Object> startBulletPosition;
    engine::Asset<engine::SoundClip> towerDestroyClip;
    std::vector<engine::Ref<Bullet>> bulletsList;  // in flight; they vanish when it finds nobody any more
};

}  // namespace game
