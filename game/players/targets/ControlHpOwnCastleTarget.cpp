#include "game/players/targets/ControlHpOwnCastleTarget.h"

#include "engine/base/Error.h"
#include "engine/language/Format.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

void ControlHpOwnCastleTarget::InitTarget(const MapController&, const Params& param) {
    percent = FractionParam(param, 1);
    castle = BattleManager::ThisPlayerController()->FirstCastle();
    if (!castle)
        throw engine::Error("the goal \"" + param.front() + "\" needs a castle of the player on the map");
}

bool ControlHpOwnCastleTarget::CheckConfirmTarget(const MapController&, const Params&) {
    return !castle || castle->Health.DeltaHp() < percent;
}

std::string ControlHpOwnCastleTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_CONTROL_HP_CASTLE") + engine::Format(" {0}%", {percent * 100});
}

}  // namespace game
