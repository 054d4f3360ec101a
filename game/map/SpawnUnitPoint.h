#pragma once

#include "game/units/MapObject.h"

namespace game {
class SpawnPointWavesData;
class UnitWaveDesc;
class Wave;

enum class AttackTargetType { Castle, Point };

// A gate that sends out waves of enemies.
class SpawnUnitPoint : public MapObject {
public:
    void Describe(engine::Archive& archive) override;

    AttackTargetType TargetType() const { return attackTargetType; }
    void SetAttackTarget(MapObject& target) { this->target = &target; }

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;

    float delaySpawn = 0;  // seconds before the waves' own times begin to count

private:
    engine::Task<> SpawnCycle();
    bool HasAwaitedBuilding() const;
    engine::Task<> SpawnWave(const Wave& wave);
    engine::Task<> SpawnUnits(const UnitWaveDesc& units);
    MapObject* TargetOfWaves() const;

    AttackTargetType attackTargetType = AttackTargetType::Castle;
    engine::Ref<MapObject> target;
    std::shared_ptr<UpgradeWorker> upgradeWorker;
    const SpawnPointWavesData* wavesData = nullptr;  // set by the map; null: no waves
};

}  // namespace game
