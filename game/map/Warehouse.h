#pragma once

#include "game/units/MapObject.h"

namespace game {

// Where workers bring their gold when it is nearer than the castle.
class Warehouse : public MapObject {
public:
    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    int LevelUpgradeObject(const UpgradeWorker& upgradeWorker) const override { return -1; }
};

}  // namespace game
