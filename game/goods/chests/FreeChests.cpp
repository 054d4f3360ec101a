#include "game/goods/chests/FreeChests.h"

#include <algorithm>
#include <string>

#include "engine/base/Error.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/chests/ChestReminder.h"
#include "game/goods/chests/ChestTimer.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/marketing/AdsManager.h"
#include "game/marketing/AnalyticManager.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"

namespace game::FreeChests {

namespace {

struct Rules {
    int id;
    std::int64_t time;
};

Rules RulesOf(ArenaChestCycle type) {
    const Data& data = P::Get().config->Data;
    switch (type) {
        case ArenaChestCycle::Bonus:
            return {8888, data.TimeDailyChest};
        case ArenaChestCycle::Ads:
            return {7777, data.TimeAdsChest};
        case ArenaChestCycle::Pro:
            return {9999, data.TimeSubChest};
        default:
            throw engine::Error("the shop has no free chest of this kind: " + std::to_string(static_cast<int>(type)));
    }
}

std::string GetSaveKey(const Rules& rules) { return "chest_menu_" + std::to_string(rules.id); }

constexpr const char* isLockedKey = "is_lock_added_ads_count";

}  // namespace

int IdOf(ArenaChestCycle type) { return RulesOf(type).id; }

std::int64_t TimeLeft(ArenaChestCycle type) {
    const Rules rules = RulesOf(type);
    return ChestTimer::Left(GetSaveKey(rules), rules.time);
}

int AdsMissing() {
    const int needed = static_cast<int>(P::Get().config->Data.CountWatchedAds);
    if (TimeLeft(ArenaChestCycle::Ads) > 0)
        return needed;
    if (Saves::Get().GetBoolean(isLockedKey)) {
        Saves::Get().PutBoolean(isLockedKey, false);
        AdsManager::ForgetWatched();
    }
    return std::clamp(needed - AdsManager::CountWatched(), 0, needed);
}

bool NeedsOnlyTime(ArenaChestCycle type) { return type == ArenaChestCycle::Bonus || ShopUtil::Get().Subscribed(); }

bool IsReady(ArenaChestCycle type) {
    if (TimeLeft(type) > 0)
        return false;
    return NeedsOnlyTime(type) || (type == ArenaChestCycle::Ads && AdsMissing() == 0);
}

bool OpenChest(ArenaChestCycle type) {
    if (!IsReady(type))
        return false;
    const Rules rules = RulesOf(type);
    Saves::Get().PutLong(GetSaveKey(rules), P::Get().GetTimeSeconds() + rules.time);
    ChestReminder::SaveMinTimeForNotification();
    if (type == ArenaChestCycle::Ads) {
        AdsManager::ForgetWatched();
        Saves::Get().PutBoolean(isLockedKey, true);
        QuestsManager::Get().AddProgress(QuestType::openAdsChest);
    }
    if (type == ArenaChestCycle::Bonus)
        QuestsManager::Get().AddProgress(QuestType::openDailyChest);
    using enum AnalyticManager::TypeChestOpen;
    AnalyticManager::Get().SendChestOpenAnalytic(type == ArenaChestCycle::Ads     ? ads_chest
                                                 : type == ArenaChestCycle::Bonus ? daily_chest
                                                                                  : sub_chest,
                                                 GetChestIdByType(type));
    OfferRewards::Get().OpenChest(type, false);
    Saves::Get().Save();
    return true;
}

}  // namespace game::FreeChests
