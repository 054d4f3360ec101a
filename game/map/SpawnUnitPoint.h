#pragma once

#include "game/units/MapObject.h"

namespace game {
class SpawnPointWavesData;
class UnitWaveDesc;
class Wave;

enum class AttackTargetType { Castle, Point };

// A gate from which one wave of enemies comes after the other, to attack a castle or to go to a point.
class SpawnUnitPoint : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    AttackTargetType TargetType() const { return attackTargetType; }
    void SetAttackTarget(MapObject& target) { this->target = &target; }

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;

    float delaySpawn = 0;  // seconds until the first wave begins to count

private:
    engine::Task<> SpawnCycle();
    bool HasAwaitedBuilding() const;
    engine::Task<> SpawnWave(const Wave& wave);
    engine::Task<> SpawnUnits(const UnitWaveDesc& units);
    MapObject* TargetOfWaves() const;

    AttackTargetType attackTargetType = AttackTargetType::Castle;
    engine::Ref<MapObject> target;
    std::shared_ptr<UpgradeWorker> upgradeWorker;    // what its enemies are worth
    const SpawnPointWavesData* wavesData = nullptr;  // kept by its owner's values
};

}  // namespace game
