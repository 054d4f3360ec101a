/*
 * Waits in two stages for an enemy unit: one must first come within 10, then one must be within 4
 * at a later check. The first stage puts the icon below the units; the second destroys the place
 * and raises onReachUnit. Upgrade data can hide or disable the place, and the two are independent:
 * WaitForUnit only heeds IsDisable.
 */
#include "game/map/TargetPointToEnemies.h"

#include "engine/core/Waits.h"
#include "engine/map/SpriteView.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/common/GameMessages.h"
#include "game/units/Surroundings.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/moves/ISpacePositionUnit.h"

namespace game {

namespace {

constexpr float comesNear = 10, isThere = 4;

}  // namespace

void TargetPointToEnemies::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("iconToWalk", iconToWalk)("iconMiniMap", iconMiniMap);
}

void TargetPointToEnemies::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    const bool hide = upgradeWorker.GetRewritePropertyDataByName(spawnId, UpgradableParam::IsHide).GetValueBool();
    IsDisable = upgradeWorker.GetRewritePropertyDataByName(spawnId, UpgradableParam::IsDisable).GetValueBool();
    SetHide(hide);
    if (!hide)
        Publish(ShowArrowToTargetMsg(Owner(), {}, true));
}

void TargetPointToEnemies::SetHide(bool hide) {
    IsActiveObject = !hide;
    // The icons change together or not at all: if one is missing, the other keeps its state.
    if (!iconToWalk || !iconMiniMap)
        return;
    iconToWalk->Owner()->SetActive(!hide);
    iconMiniMap->SetActive(!hide);
}

void TargetPointToEnemies::OnInitComplete() {
    MapObject::OnInitComplete();
    Start(WaitForUnit());
}

engine::Task<> TargetPointToEnemies::WaitForUnit() {
    // The pause is in the loop's header, so `continue` waits a second too. A unit at distance 3 on
    // the first check only sets isNear; the place is destroyed a second later, if a unit is still
    // within 4.
    for (bool isNear = false;; co_await engine::Seconds(1)) {
        // While the place is disabled, no distances are checked, but isNear is kept.
        co_await engine::Until([this] { return !IsDisable; });
        if (isNear && IsUnitNear(isThere))
            break;
        // isNear is never reset, so the first stage counts even if the unit leaves again.
        if (isNear || !IsUnitNear(comesNear))
            continue;
        isNear = true;
        if (iconToWalk) {  // from now on, units are drawn over the icon
            iconToWalk->sorting = "Units";
            iconToWalk->order = -1;
        }
    }
    engine::Destroy(Owner());
    onReachUnit.Raise();
}

bool TargetPointToEnemies::IsUnitNear(float radius) const {
    // Only enemies that are an ISpacePositionUnit count, so other objects nearby don't trigger the
    // place.
    return Surroundings(*this).FindObjectInRadius(radius, Whose::Enemies, [](const MapObject& object) {
        return dynamic_cast<const ISpacePositionUnit*>(&object);
    });
}

}  // namespace game
