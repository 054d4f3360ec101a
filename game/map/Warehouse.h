#pragma once

#include "game/units/MapObject.h"

namespace game {

// A building to which workers bring their gold if it is nearer than the castle.
class Warehouse : public MapObject {
public:
    void StartIdleSpineAnimation() const;
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnInitComplete() override;
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }
};

}  // namespace game
