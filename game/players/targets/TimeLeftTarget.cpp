#include "game/players/targets/TimeLeftTarget.h"

#include "engine/translations/TextTable.h"
#include "game/common/P.h"

namespace game {

bool TimeLeftTarget::CheckConfirmTarget(const MapController&, const Params&) {
    --timeEnd;
    ShowName();
    return timeEnd <= 0;
}

std::string TimeLeftTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_WAIT_TIME", {P::Get().FormatTime(timeEnd, true)});
}

}  // namespace game
