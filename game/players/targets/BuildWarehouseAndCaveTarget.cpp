#include "game/players/targets/BuildWarehouseAndCaveTarget.h"

#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/players/PlayerController.h"

namespace game {

bool BuildWarehouseAndCaveTarget::CheckConfirmTarget(const MapController&, const Params&) {
    const PlayerController& player = *BattleManager::ThisPlayerController();
    return player.GetCountsObject("Cave") > 0 && player.GetCountsObject("Warehouse") > 0;
}

std::string BuildWarehouseAndCaveTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_WAREHOUSE_AND_CAVE");
}

}  // namespace game
