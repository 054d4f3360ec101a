#pragma once

#include <vector>

#include "game/map/SpawnUnitPoint.h"

namespace game {

// A gate that can be destroyed. When it falls, it destroys the gates in `dependPoints`. Its map can open it later, or
// hide it.
class DestroySpawnUnitPoint : public SpawnUnitPoint {
public:
    void OnDestroy() override;

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

private:
    void Hide();

    std::vector<int> dependPoints;  // spawn ids of the gates that fall with it
    bool isHide = false;
};

}  // namespace game
