#include "game/players/targets/DestroyAllEnemiesForTimeTarget.h"

#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/common/P.h"
#include "game/players/PlayerController.h"

namespace game {

bool DestroyAllEnemiesForTimeTarget::CheckConfirmTarget(const MapController& map, const Params& param) {
    if (IsReached())
        return true;  // reaching the goal in the last second still counts
    const PlayerController& player = *BattleManager::ThisPlayerController();
    // A player who has neither fighters nor a castle loses the battle at once.
    const bool isAlone = !player.FirstCastle() && player.CountSquads() == 0;
    timeEnd = isAlone ? 0 : timeEnd - 1;
    ShowName();
    return DestroyAllEnemiesTarget::CheckConfirmTarget(map, param) || timeEnd <= 0;
}

std::string DestroyAllEnemiesForTimeTarget::NameWithTime(bool showHours) const {
    return engine::TextTable::Get().Find("TARGET_DESTROY_ALL_SQUAD_FOR_TIME") + " " +
           P::Get().FormatTime(timeEnd, showHours);
}

}  // namespace game
