/*
 * Keeps a player's progress in one battle pass: level, points, purchase and taken rewards.
 * TriggerBattlePass starts a period from a clean state, AddPoints raises the level, and TakeReward
 * gives out what the passed levels have earned. The game adapter decides which kind of reward
 * applies and hands it over. Changes made by these methods raise OnDataChanged, so listeners can
 * refresh.
 */
#include "framework/quests/BattlePassInstance.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"

namespace framework {

// timeToEnd is a point in time, not a duration, so the result falls below 0 once the end has
// passed.
std::int64_t BattlePassInstance::GetSecondsToEnd() const { return timeToEnd - TimeModule::TotalTime(); }

bool BattlePassInstance::CheckRewardTaken(const BattlePassLevelInfo& levelInfo) const {
    return std::ranges::count(levelInfo.IsPaid ? takenPaidRewards : takenFreeRewards, levelInfo.Level) > 0;
}

static IGameAdapter* Game() {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    return core ? core->GameAdapter() : nullptr;
}

// A level's reward is due only after the level is passed: at level 3, those of levels 1 and 2 can
// be taken, but not that of level 3. Without a game adapter, nothing can be taken.
bool BattlePassInstance::CheckCanTakeReward(const BattlePassLevelInfo& levelInfo) const {
    return levelInfo.Level >= 1 && levelInfo.Level < Level() && (!levelInfo.IsPaid || Purchased()) &&
           !CheckRewardTaken(levelInfo) && Game() &&
           Game()->CanTakeBattlePassReward(Id(), levelInfo) != BattlePassRewardType::NoneOrTaken;
}

void BattlePassInstance::TakeReward(const BattlePassLevelInfo& levelInfo) {
    if (!CheckCanTakeReward(levelInfo) || levelInfo.Level > StageCount())
        return;
    const StageConfig& stage = params.StagesList[levelInfo.Level - 1];
    const std::optional<RewardsConfig>& rewards = levelInfo.IsPaid ? stage.PaidReward : stage.FreeReward;
    if (!rewards)
        return;
    const bool isOther = Game()->CanTakeBattlePassReward(Id(), levelInfo) == BattlePassRewardType::Alternative;
    // If the chosen kind of reward isn't configured, the method leaves before anything is noted,
    // so the level isn't marked as taken.
    const std::optional<RewardConfig>& reward = isOther ? rewards->AlternateReward : rewards->BaseReward;
    if (!reward)
        return;
    (levelInfo.IsPaid ? takenPaidRewards : takenFreeRewards).push_back(levelInfo.Level);
    Game()->TakeBattlePassReward(Id(), {reward->Type, reward->UnitId, reward->Count});
    OnDataChanged.Raise();
}

void BattlePassInstance::SetPurchased() {
    passPurchased = true;
    OnDataChanged.Raise();
}

// Looks at passed levels only, and at paid rewards only after the purchase. At level 1 the result
// is false.
bool BattlePassInstance::HasReward() const {
    for (int level = 1; level < Level(); ++level)
        if (!CheckRewardTaken({false, level}) || (Purchased() && !CheckRewardTaken({true, level})))
            return true;
    return false;
}

void BattlePassInstance::TriggerBattlePass() {
    // A running pass is left alone, since Reset would wipe its points, purchase and taken rewards.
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
    // Example with 100 points per level: at level 1 with 40 points, adding 170 makes 210. Two
    // rounds take off 200, leaving level 3 with 10 points.
    for (; all >= levelPoints; all -= levelPoints) {
        // The level can rise to StageCount() + 1, which means that the last stage is passed, too.
        if (Level() > StageCount()) {  // nothing is left to reach
            all = 0;
            break;
        }
        currentLevel = Level() + 1;
    }
    currentPoints = static_cast<int>(all);
    OnDataChanged.Raise();
}

// The end time isn't changed here; TriggerBattlePass sets it afterwards.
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
