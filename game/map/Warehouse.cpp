/*
 * Passes a warehouse's parameters on to MapObject first and then has its hit points set, and
 * starts the idle animation once MapObject's initialisation is complete.
 */
#include "game/map/Warehouse.h"

#include "game/common/SpineAnimNames.h"
#include "game/data/units/UpgradableParam.h"
#include "game/map/HouseHitPoints.h"
#include "game/units/SpineAnimation.h"

namespace game {

void Warehouse::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    TakeHitPointsFromCastle(*this, upgradeWorker, UpgradableParam::HpWarehouse);
}

void Warehouse::OnInitComplete() {
    MapObject::OnInitComplete();
    StartIdleSpineAnimation();
}

void Warehouse::StartIdleSpineAnimation() const {
    // Without a spineAnimation the call does nothing.
    if (spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle);
}

}  // namespace game
