#include "game/map/Warehouse.h"

#include "game/data/UpgradableParam.h"
#include "game/map/HouseHitPoints.h"

namespace game {

void Warehouse::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    TakeHitPointsFromCastle(*this, upgradeWorker, UpgradableParam::HpWarehouse);
}

}  // namespace game
