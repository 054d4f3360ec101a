/*
 * Works out the gold of a mine from the clock: the save holds an amount and the time it was valid,
 * and CurrentGold adds what has been produced since. Collect, FillMineGold and Upgrade all go
 * through SetGold, which replaces both values together. The saved level picks output, capacity and
 * price from the config.
 */
#include "game/goods/GoldMine.h"

#include <algorithm>

#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/MetaMoneyController.h"
#include "game/progress/Saves.h"
#include "game/quests/QuestsManager.h"

namespace game {

namespace {

const char* const levelKey = "craft_gold_level";
const char* const timeKey = "time_get_money";
const char* const goldKey = "craft_gold_before_upg";
constexpr std::int64_t full = 10'000'000;  // the gold in a mine that was never emptied; more than any mine holds

}  // namespace

GoldMine::GoldMine() : rules(P::Get().config->Data.OfflineGold) {
    const std::int64_t since = Saves::Get().GetLong(timeKey), now = P::Get().GetTimeSeconds();
    // If the saved time lies in the future, the clock was set back, and the mine starts to count from now.
    if (since <= 0 || since > now)
        Saves::Get().PutLong(timeKey, now);
}

int GoldMine::Level() const {
    // A saved level past the end of the list counts as the last one. The list needs at least one
    // entry.
    return std::clamp(Saves::Get().GetInt(levelKey), 0, static_cast<int>(rules.CraftGold.size()) - 1);
}

const CraftGold& GoldMine::CurrentCraft() const { return rules.CraftGold.at(Level()); }

const CraftGold* GoldMine::TryGetNextCraft() const {
    const std::size_t next = Level() + 1;
    return next < rules.CraftGold.size() ? &rules.CraftGold[next] : nullptr;
}

double GoldMine::GoldPerSecond() const {
    return static_cast<double>(CurrentCraft().GoldInTime) / static_cast<double>(rules.TimeCraft);
}

std::int64_t GoldMine::CurrentGold() const {
    const std::int64_t before = std::max<std::int64_t>(0, Saves::Get().GetLong(goldKey, full));
    const std::int64_t time = std::max<std::int64_t>(0, P::Get().GetTimeSeconds() - Saves::Get().GetLong(timeKey));
    // The division comes first, so only whole periods count: with TimeCraft 60 and GoldInTime 5,
    // 150 seconds give 2 * 5 = 10, not 12.
    return std::min(CurrentCraft().Capacity, before + time / rules.TimeCraft * CurrentCraft().GoldInTime);
}

bool GoldMine::IsFull() const { return CurrentGold() >= CurrentCraft().Capacity; }

void GoldMine::SetGold(std::int64_t gold) {
    Saves::Get().PutLong(goldKey, gold);
    Saves::Get().PutLong(timeKey, P::Get().GetTimeSeconds());
}

void GoldMine::Collect(int times) {
    if (const std::int64_t gold = CurrentGold(); gold > 0) {
        SetGold(0);
        MetaMoneyController::Get().Add(gold * times);
        Saves::Get().Save();
    }
}

void GoldMine::FillMineGold() {
    SetGold(CurrentCraft().Capacity);
    Saves::Get().Save();
}

Purchase GoldMine::Upgrade() const {
    const CraftGold* next = TryGetNextCraft();
    if (!next)
        return {{}, engine::TextTable::Get().Find("MAX_UPGRADE")};
    // The grant holds its own copy of the mine, so the purchase may outlive this object.
    // Purchase::Buy saves after the grant.
    return {{{&MetaMoneyController::Get(), next->PriceUpgradeCraft}}, "", [mine = *this] {
                const int level = mine.Level() + 1;
                // Must come before the new level is written: the time so far is then counted with
                // the old output and capacity.
                SetGold(mine.CurrentGold());
                Saves::Get().PutInt(levelKey, level);
                QuestsManager::Get().AddProgress(QuestType::getUpgradeMine, {level});
            }};
}

}  // namespace game
