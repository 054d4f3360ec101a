#pragma once

#include <vector>

#include "game/map/SpawnUnitPoint.h"

namespace game {

// A gate that can be destroyed. The gates in `dependPoints` fall with it.
class DestroySpawnUnitPoint : public SpawnUnitPoint {
public:
    void OnDestroy() override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

private:
    void Hide();

    std::vector<int> dependPoints;  // spawn ids
    bool isHide = false;
};

}  // namespace game
