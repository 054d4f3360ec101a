#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Event.h"
#include "game/units/MapObject.h"

namespace game {
class Worker;

// A gold mine, in which a limited number of workers dig at a time. The PlaceForCave on which it stands knows how much
// gold is left.
class Cave : public MapObject {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;
    void DestroyMapObject() override;

    engine::Event<Cave&, std::int64_t> OnDecrementGold;
    void DecrementGold(std::int64_t craftGold) { OnDecrementGold.Raise(*this, craftGold); }

    // Raised for every place in the mine after a worker has taken or left one: the index of the place, and whether it
    // is taken.
    engine::Event<int, bool> onEnableIndicator;
    void ShowPlace(int index, bool isTaken);

    bool IsFreePlaceForWorkers() const { return CountWorkers() < countWorkers; }
    void AddWorker(Worker& worker);
    void RemoveWorker(const Worker& worker);
    int MostWorkers() const { return countWorkers; }
    int CountWorkers() const { return static_cast<int>(workers.size()); }
    void MouseDown() override;

    engine::Vec3 Door() const;
    void StartSpineIdleAnimation() const;
    void StartSpineMiningAnimation() const;
    void ShowWork();

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }

private:
    void DetectWorkersIndicate();

    engine::Ref<engine::Object> door;
    // One child for each place. The first child of each is shown if the place is taken, the others if it is free.
    engine::Ref<engine::Object> workerIndicators;
    std::vector<engine::Ref<Worker>> workers;
    int countWorkers = 0;  // the most workers that can dig at a time
    bool isWorked = false;
};

}  // namespace game
