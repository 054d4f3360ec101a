#include "framework/quests/BattlePassInstance.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "framework/core/TimeModule.h"

namespace framework {

std::int64_t BattlePassInstance::GetSecondsToEnd() const { return timeToEnd - TimeModule::TotalTime(); }

bool BattlePassInstance::CheckRewardTaken(const BattlePassLevelInfo& levelInfo) const {
    return std::ranges::count(levelInfo.IsPaid ? takenPaidRewards : takenFreeRewards, levelInfo.Level) > 0;
}

bool BattlePassInstance::HasReward() const {
    for (int level = 1; level < Level(); ++level)
        if (!CheckRewardTaken({false, level}) || (Purchased() && !CheckRewardTaken({true, level})))
            return true;
    return false;
}

void BattlePassInstance::TriggerBattlePass() {
    if (GetBattlePassStarted())
        return;
    Reset();
    timeToEnd = TimeModule::TotalTime() + params.TimeToEnd;
    OnDataChanged.Raise();
}

void BattlePassInstance::AddPoints(std::int64_t points) {
    if (Level() > StageCount() || !GetBattlePassStarted())
        return;
    std::int64_t all = Points() + points;
    for (; all >= levelPoints; all -= levelPoints) {
        if (Level() > StageCount()) {  // nothing is left to reach
            all = 0;
            break;
        }
        currentLevel = Level() + 1;
    }
    currentPoints = static_cast<int>(all);
    OnDataChanged.Raise();
}

void BattlePassInstance::Reset() {
    takenFreeRewards.clear();
    takenPaidRewards.clear();
    currentLevel = 1;
    currentPoints = 0;
    startViewed = passPurchased = false;
    OnDataChanged.Raise();
}

void BattlePassInstance::Describe(engine::Archive& state) {
    state("taken_free_rewards", takenFreeRewards)("taken_paid_rewards", takenPaidRewards)("time_to_end", timeToEnd);
    state("current_level", currentLevel)("current_points", currentPoints)("start_viewed", startViewed);
    state("pass_purchased", passPurchased);
}

}  // namespace framework
