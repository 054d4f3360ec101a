#include "game/players/targets/ReachPointOnMapTarget.h"

#include "engine/base/Error.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/map/TargetPointToEnemies.h"
#include "game/players/PlayerController.h"

namespace game {

void ReachPointOnMapTarget::InitTarget(const MapController&, const Params& param) {
    const int id = static_cast<int>(WholeParam(param, 1));
    auto* point =
        dynamic_cast<TargetPointToEnemies*>(BattleManager::ThisPlayerController()->FindObjectBySpawnId(id, false));
    if (!point)
        throw engine::Error("the goal \"" + param.front() +
                            "\" needs a TargetPointToEnemies of the other side with the "
                            "spawnId " +
                            param[1]);
    pointTarget = point;
    reached = point->onReachUnit.Subscribe([this] {
        isFindObjectNearby = true;
        OnReach();
    });
}

void ReachPointOnMapTarget::OnEnable() {
    if (!pointTarget)
        return;
    pointTarget->IsDisable = false;
    pointTarget->SetHide(false);
}

std::string ReachPointOnMapTarget::NameTarget() const { return engine::TextTable::Get().Find("TARGET_REACH_POINT"); }

}  // namespace game
