#include "game/goods/chests/ChestReminder.h"

#include <cstdint>

#include "framework/alerts/local/LocalNotificationsFeature.h"
#include "framework/core/QNGC.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/chests/FreeChests.h"
#include "game/goods/chests/MenuChests.h"
#include "game/progress/Saves.h"

namespace game::ChestReminder {

void SaveMinTimeForNotification() {
    int first = -1;
    std::int64_t left = 0;
    ArenaChestCycle look{};
    const auto await = [&](int chest, std::int64_t seconds, ArenaChestCycle type) {
        if (seconds <= 0 || (first >= 0 && left <= seconds))
            return;
        first = chest;
        left = seconds;
        look = type;
    };
    if (const int place = MenuChests::Opening(); place >= 0)
        await(place, MenuChests::TimeLeft(place), MenuChests::At(place)->Type);
    for (const ArenaChestCycle type : {ArenaChestCycle::Bonus, ArenaChestCycle::Ads, ArenaChestCycle::Pro})
        if (FreeChests::NeedsOnlyTime(type))
            await(FreeChests::IdOf(type), FreeChests::TimeLeft(type), type);

    Saves& saves = Saves::Get();
    saves.PutLong("last_chest_open_min_time", first < 0 ? 0 : P::Get().GetTimeSeconds() + left);
    saves.PutInt("last_chest_open_id", first);
    if (first < 0)
        return;
    const ChestData& chest = MainGameData::Get().chestsData->GetChestDataByType(look);
    saves.PutString("last_chest_open_head_msg", chest.NotifyHeadLocalizationKey());
    saves.PutString("last_chest_open_body_msg", chest.NotifyBodyLocalizationKey());
}

void AskPermission() {
    if (auto* notifications = framework::QNGC::Feature<framework::LocalNotificationsFeature>())
        notifications->RequestAuthorization(false, nullptr, nullptr);
}

}  // namespace game::ChestReminder
