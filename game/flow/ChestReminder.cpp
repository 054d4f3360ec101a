#include "game/flow/ChestReminder.h"

#include "framework/alerts/local/LocalNotificationsFeature.h"
#include "framework/core/QNGC.h"
#include "game/common/P.h"
#include "game/data/ChestsData.h"
#include "game/flow/Saves.h"

namespace game::ChestReminder {

namespace {

constexpr const char* timeKey = "last_chest_open_min_time";
constexpr const char* chestKey = "last_chest_open_id";

}  // namespace

void Await(int chest, std::int64_t end, const ChestData& look) {
    Saves& saves = Saves::Get();
    const std::int64_t first = saves.GetLong(timeKey);
    const bool isOther = saves.GetInt(chestKey, -1) != chest;
    if (isOther && first > P::Get().GetTimeSeconds() && first <= end)
        return;
    saves.PutLong(timeKey, end);
    saves.PutInt(chestKey, chest);
    saves.PutString("last_chest_open_head_msg", look.NotifyHeadLocalizationKey());
    saves.PutString("last_chest_open_body_msg", look.NotifyBodyLocalizationKey());
}

void Forget(int chest) {
    if (Saves::Get().GetInt(chestKey, -1) != chest)
        return;
    Saves::Get().PutLong(timeKey, 0);
    Saves::Get().PutInt(chestKey, -1);
}

void AskPermission() {
    if (auto* notifications = framework::QNGC::Feature<framework::LocalNotificationsFeature>())
        notifications->RequestAuthorization(false, nullptr, nullptr);
}

}  // namespace game::ChestReminder
