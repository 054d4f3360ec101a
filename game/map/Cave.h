#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Event.h"
#include "game/units/MapObject.h"

namespace game {
class Worker;

// A gold mine. So many workers dig in it at a time; how much gold is left knows the place on which it stands.
class Cave : public MapObject {
public:
    void Describe(engine::Archive& archive) override;
    void OnDestroy() override;

    engine::Event<Cave&, std::int64_t> OnDecrementGold;
    void DecrementGold(std::int64_t craftGold) { OnDecrementGold.Raise(*this, craftGold); }  // somebody took so much

    engine::Event<int, bool> onEnableIndicator;  // a place in it is taken, or free again
    void IsEnableIndicator(int index, bool isEnable);

    bool IsFreePlaceForWorkers() const { return CountWorkers() < countWorkers; }
    void AddWorker(Worker& worker);  // keeps a place for him, if there is one
    void RemoveWorker(const Worker& worker);
    int CountWorkers() const { return static_cast<int>(workers.size()); }
    void MouseDown() override;  // sends in those whom its player has selected, as far as there is room

    engine::Vec3 Door() const;
    void StartSpineIdleAnimation() const;
    void StartSpineMiningAnimation() const;
    void ShowWork();  // mining while somebody is inside

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }

private:
    void DetectWorkersIndicate();  // shows how many are in it

    engine::Ref<engine::Object> door;
    engine::Ref<engine::Object> workerIndicators;  // one child for each place; of its own children the first: taken
    std::vector<engine::Ref<Worker>> workers;
    int countWorkers = 0;  // at most
    bool isWorked = false;
};

}  // namespace game
