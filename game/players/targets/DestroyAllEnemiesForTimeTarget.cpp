#include "game/players/targets/DestroyAllEnemiesForTimeTarget.h"

#include "engine/translations/TextTable.h"
#include "game/common/P.h"

namespace game {

bool DestroyAllEnemiesForTimeTarget::CheckConfirmTarget(const MapController& map, const Params& param) {
    --timeEnd;
    ShowName();
    return DestroyAllEnemiesTarget::CheckConfirmTarget(map, param) || timeEnd <= 0;
}

std::string DestroyAllEnemiesForTimeTarget::NameWithTime(bool showHours) const {
    return engine::TextTable::Get().Find("TARGET_DESTROY_ALL_SQUAD_FOR_TIME") + " " +
           P::Get().FormatTime(timeEnd, showHours);
}

}  // namespace game
