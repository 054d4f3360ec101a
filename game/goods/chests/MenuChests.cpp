#include "game/goods/chests/MenuChests.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string>

#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/CrystalController.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/chests/ChestReminder.h"
#include "game/goods/chests/ChestTimer.h"
#include "game/marketing/AnalyticManager.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"

namespace game::MenuChests {

namespace {

constexpr std::int64_t notBegun = -1;

std::string IdKey(int place) { return "meta_chest_slot_id_" + std::to_string(place); }
std::string GetSaveKey(int place) { return "chest_menu_" + std::to_string(place); }
std::int64_t EndOf(int place) { return Saves::Get().GetLong(GetSaveKey(place), notBegun); }

// A chest with an unknown id still occupies its place.
bool IsFree(int place) { return Saves::Get().GetLong(IdKey(place)) <= 0; }

constexpr const char* keptIdsKey = "glutton_ids";  // saved as "1,3"

std::int64_t PriceOfTenMinutes(ArenaChestCycle type) {
    const SpeedUpChest& prices = P::Get().config->Data.SpeedUpChest;
    switch (type) {
        case ArenaChestCycle::Gold:
            return prices.PriceForPartTimeGold;
        case ArenaChestCycle::Silver:
            return prices.PriceForPartTimeSilver;
        case ArenaChestCycle::Wood:
            return prices.PriceForPartTimeWood;
        default:
            return 1;
    }
}

}  // namespace

int Places() { return static_cast<int>(P::Get().config->Data.MenuChestSlots); }

bool HasRoom() {
    for (int place = 0; place < Places(); ++place)
        if (IsFree(place))
            return true;
    return false;
}

bool Add(std::int64_t idChest) {
    for (int place = 0; place < Places(); ++place)
        if (IsFree(place)) {
            Saves::Get().PutLong(IdKey(place), idChest);
            Saves::Get().PutLong(GetSaveKey(place), notBegun);
            return true;
        }
    return false;
}

void AddKept() {
    std::string ids = Saves::Get().GetString(keptIdsKey);
    while (!ids.empty()) {
        const std::size_t end = ids.find(',');
        if (const std::int64_t first = std::strtoll(ids.c_str(), nullptr, 10); first > 0 && !Add(first))
            break;
        ids = end == ids.npos ? "" : ids.substr(end + 1);
        Saves::Get().PutString(keptIdsKey, ids);
    }
}

void Keep(std::int64_t idChest) {
    const std::string ids = Saves::Get().GetString(keptIdsKey);
    Saves::Get().PutString(keptIdsKey, (ids.empty() ? "" : ids + ",") + std::to_string(idChest));
}

// A chest whose id doesn't exist here, for example from other services, becomes a golden chest of the player's league.
const RewardChest* At(int place) {
    const std::int64_t id = Saves::Get().GetLong(IdKey(place));
    const RewardChest* chest = P::Get().config->FindChest(id);
    return chest || id <= 0 ? chest : P::Get().config->FindChest(GetChestIdByType(ArenaChestCycle::Gold));
}

int Opening() {
    for (int place = 0; place < Places(); ++place)
        if (At(place) && EndOf(place) != notBegun && !IsReady(place))
            return place;
    return -1;
}

void StartChestWait(int place) {
    const RewardChest* chest = At(place);
    if (!chest || EndOf(place) != notBegun || Opening() >= 0)
        return;
    Saves::Get().PutLong(GetSaveKey(place), P::Get().GetTimeSeconds() + chest->TimeOpen);
    ChestReminder::SaveMinTimeForNotification();
    ChestReminder::AskPermission();
    Saves::Get().Save();
}

std::int64_t TimeLeft(int place) {
    const std::int64_t whole = At(place)->TimeOpen;
    return EndOf(place) == notBegun ? whole : ChestTimer::Left(GetSaveKey(place), whole);
}

bool IsReady(int place) { return At(place) && EndOf(place) != notBegun && TimeLeft(place) == 0; }

void Clear(int place) {
    Saves::Get().PutLong(IdKey(place), 0);
    Saves::Get().PutLong(GetSaveKey(place), notBegun);
    ChestReminder::SaveMinTimeForNotification();
}

bool OpenChest(int place) {
    if (!IsReady(place))
        return false;
    const std::int64_t id = At(place)->Id;
    const bool isSpedUp = EndOf(place) == 0;
    Clear(place);
    ChestReminder::AskPermission();
    AddKept();
    OfferRewards::Get().OpenChestWithId(id, false);
    QuestsManager::Get().AddProgress(QuestType::openMenuChests);
    AnalyticManager::Get().SendChestOpenAnalytic(AnalyticManager::TypeChestOpen::win_chest, id, isSpedUp);
    Saves::Get().Save();
    return true;
}

void SpeedUpTimer(int place, std::int64_t seconds) {
    if (Opening() != place)
        return;
    const std::int64_t end = EndOf(place) - seconds;
    Saves::Get().PutLong(GetSaveKey(place), end <= P::Get().GetTimeSeconds() ? 0 : end);
    ChestReminder::SaveMinTimeForNotification();
}

Purchase OpenNow(int place) {
    const float parts = static_cast<float>(TimeLeft(place)) / 600;
    const float exact = std::ceil(parts * static_cast<float>(PriceOfTenMinutes(At(place)->Type)));
    const std::int64_t price = exact > 0 ? static_cast<std::int64_t>(exact) : 5;
    return {{{&CrystalController::Get(), price}}, "", [place, price] {
                Saves::Get().PutLong(GetSaveKey(place), 0);
                ChestReminder::SaveMinTimeForNotification();
                AnalyticManager::Get().SendBuySomeForCrystals(AnalyticManager::BuySomeForCrystal::speed_up_win_chest,
                                                              price);
            }};
}

}  // namespace game::MenuChests
