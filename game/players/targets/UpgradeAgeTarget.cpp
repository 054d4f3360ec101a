#include "game/players/targets/UpgradeAgeTarget.h"

#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/players/PlayerController.h"

namespace game {

bool UpgradeAgeTarget::CheckConfirmTarget(const MapController&, const Params&) {
    return BattleManager::ThisPlayerController()->CurrentAge().Id >= levelAge;
}

std::string UpgradeAgeTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_UPGRADE_AGE") + " " + std::to_string(levelAge + 1);
}

}  // namespace game
