#include "game/players/targets/CollectGoldTarget.h"

#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/common/FormatDigits.h"
#include "game/players/PlayerController.h"

namespace game {

void CollectGoldTarget::OnEnable() { BattleManager::ThisPlayerController()->PlayerCraftGold = 0; }

bool CollectGoldTarget::CheckConfirmTarget(const MapController&, const Params&) {
    ShowName();
    return IsReached();
}

bool CollectGoldTarget::IsReached() const {
    return BattleManager::ThisPlayerController()->PlayerCraftGold >= goldCollect;
}

std::string CollectGoldTarget::NameTarget() const {
    const std::int64_t collected = IsEnabled ? BattleManager::ThisPlayerController()->PlayerCraftGold : 0;
    return engine::TextTable::Get().Find("TARGET_COLLECT_GOLD") + " " + std::to_string(collected) + "/" +
           FormatDigits::Format(goldCollect);
}

}  // namespace game
