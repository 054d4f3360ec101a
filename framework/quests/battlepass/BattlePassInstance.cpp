/*
 * Keeps the player's progress through a season: points become levels, complete stages make rewards
 * available, and a taken reward is noted by its level in the free or the paid list. Level() is the
 * stage being worked on, so the stages below it are complete, and StageCount() + 1 means that all
 * are. The game adapter hands out rewards, takes the currency and sells the pass. Changes made
 * during play raise OnDataChanged, on which the views redraw themselves.
 */
#include "framework/quests/battlepass/BattlePassInstance.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/base/Text.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/quests/battlepass/BattlePassAnalyticsExtensions.h"

namespace framework {

std::int64_t BattlePassInstance::GetSecondsToEnd() const { return timeToEnd - TimeModule::TotalTime(); }

bool BattlePassInstance::CheckRewardTaken(const BattlePassLevelInfo& levelInfo) const {
    return std::ranges::count(levelInfo.IsPaid ? takenPaidRewards : takenFreeRewards, levelInfo.Level) > 0;
}

// Example with 100 points per level: at level 3 with 40 points, stage 3 lacks 1 * 100 - 40 = 60
// and stage 4 lacks 160, while stage 2 gives -40 because it is complete.
std::int64_t BattlePassInstance::PointsMissing(int stage) const {
    return (stage - Level() + 1) * LevelPoints() - Points();
}

static IGameAdapter* Game() {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    return core ? core->GameAdapter() : nullptr;
}

static BattlePassRewardType Allowed(int passId, const BattlePassLevelInfo& levelInfo) {
    return Game() ? Game()->CanTakeBattlePassReward(passId, levelInfo) : BattlePassRewardType::Base;
}

// The level must lie below the current one, whose stage isn't complete yet. A running season isn't
// required, so rewards remain available after its end until Reset(). Whether the stage holds a
// reward at all is left to RewardOf().
bool BattlePassInstance::CheckCanTakeReward(const BattlePassLevelInfo& levelInfo) const {
    return levelInfo.Level >= 1 && levelInfo.Level < Level() && (!levelInfo.IsPaid || Purchased()) &&
           !CheckRewardTaken(levelInfo) && Allowed(Id(), levelInfo) != BattlePassRewardType::NoneOrTaken;
}

// The level must be 1 or more, because it becomes an index by subtracting 1. TakeReward() and
// RewardsAt() make sure of this by calling CheckCanTakeReward() first.
std::optional<RewardConfig> BattlePassInstance::RewardOf(const BattlePassLevelInfo& levelInfo) const {
    if (levelInfo.Level > StageCount())
        return {};
    const StageConfig& stage = params.StagesList[levelInfo.Level - 1];
    const std::optional<RewardsConfig>& rewards = levelInfo.IsPaid ? stage.PaidReward : stage.FreeReward;
    if (!rewards)
        return {};
    const bool isOther = Allowed(Id(), levelInfo) == BattlePassRewardType::Alternative;
    return isOther ? rewards->AlternateReward : rewards->BaseReward;
}

void BattlePassInstance::TakeReward(const BattlePassLevelInfo& levelInfo) {
    if (!CheckCanTakeReward(levelInfo))
        return;
    const std::optional<RewardConfig> reward = RewardOf(levelInfo);
    if (!reward)
        return;
    (levelInfo.IsPaid ? takenPaidRewards : takenFreeRewards).push_back(levelInfo.Level);
    // The level has been noted as taken by now, so if the game asked for the same reward again
    // from within this call, CheckRewardTaken() would stop it.
    Game()->TakeBattlePassReward(Id(), {reward->Type, reward->UnitId, reward->Count});
    OnDataChanged.Raise();
}

void BattlePassInstance::TakeAllRewards() {
    for (int level = 1; level <= CompleteStages(); ++level)
        for (const bool isPaid : {false, true})
            TakeReward({isPaid, level});
}

void BattlePassInstance::SetPurchased() {
    passPurchased = true;
    OnDataChanged.Raise();
}

int BattlePassInstance::FirstReward() const {
    for (int level = 1; level <= CompleteStages(); ++level)
        if (RewardsAt(level) > 0)
            return level;
    return 0;
}

int BattlePassInstance::RewardsWaiting() const {
    int count = 0;
    for (int level = 1; level <= CompleteStages(); ++level)
        count += RewardsAt(level);
    return count;
}

// Gives 0, 1 or 2, as the free and the paid reward of a level count separately.
int BattlePassInstance::RewardsAt(int level) const {
    int count = 0;
    for (const bool isPaid : {false, true})
        count += CheckCanTakeReward({isPaid, level}) && RewardOf({isPaid, level});
    return count;
}

// The order matters. The old rewards are taken while params and the level still describe the old
// season, then the progress is cleared, and only then does the new configuration replace the old
// one.
void BattlePassInstance::TriggerBattlePass() {
    if (GetBattlePassStarted())
        return;
    TakeAllRewards();
    Reset();
    params = nextSeason;
    // params.TimeToEnd is a duration and timeToEnd a point in time: at a total time of 1000, a
    // duration of 500 gives 1500.
    timeToEnd = TimeModule::TotalTime() + params.TimeToEnd;
    OnDataChanged.Raise();
}

void BattlePassInstance::SetBattlePassViewed() {
    startViewed = true;
    OnDataChanged.Raise();
}

static void Report(int completedLevel, BattlePassLevelUpMethod method) {
    const auto* core = QNGC::Feature<CoreDefaultsFeature>();
    BattlePassAnalyticsExtensions::ReportBattlePassUpLevel(core ? core->AnalyticsAdapter() : nullptr, completedLevel,
                                                           method);
}

void BattlePassInstance::AddPoints(std::int64_t points) {
    if (!CanRise())
        return;
    std::int64_t all = Points() + points;
    // Example with 100 points per level: 80 points and 250 new ones make 330, which completes
    // three levels and leaves 30. CanRise() ends the loop earlier if the last stage is reached.
    for (; all >= LevelPoints() && CanRise(); all -= LevelPoints()) {
        // Reported before the level rises, so that the number is that of the completed level.
        Report(Level(), BattlePassLevelUpMethod::Experience);
        ++currentLevel;
    }
    // Points that are left over after the last level are lost.
    currentPoints = all >= LevelPoints() ? 0 : static_cast<int>(all);
    OnDataChanged.Raise();
}

void BattlePassInstance::AddLevel() {
    if (!CanRise())
        return;
    ++currentLevel;
    OnDataChanged.Raise();
}

// Level 1 reads the stage at index 0. Level 0 and a level past the last stage give no price.
std::optional<std::int64_t> BattlePassInstance::GetSkipPrice() const {
    const int stage = Level() - 1;
    return stage >= 0 && stage < StageCount() ? std::optional(params.StagesList[stage].SkipPrice) : std::nullopt;
}

// Works in two steps: the game prepares the payment, and skip raises the level and spends the
// currency once the game calls back. This instance must still exist then, since the callback holds
// a plain pointer to it.
void BattlePassInstance::TryPurchaseSkipStage(foundation::Block<> onSucceed, foundation::FailBlock onFail) {
    const std::optional<std::int64_t> price = GetSkipPrice();
    if (!price || !CanRise())
        return onFail(-1, {});
    // The level and price are copied now, so that the callback can notice a changed level and
    // spends the amount with which the payment was prepared.
    const auto skip = [this, level = Level(), price = foundation::PDouble(*price), onSucceed, onFail] {
        // The level or the season may have changed while the player was in the store.
        if (Level() != level || !CanRise())
            return onFail(-1, {});
        AddLevel();
        Game()->SpendHardCurrency(price, PlaceOfSpendResources::BattlePass);
        // Uses the copied level, because Level() is already one higher here.
        Report(level, BattlePassLevelUpMethod::Skip);
        onSucceed();
    };
    Game()->PrepareForSpendHardCurrency(foundation::PDouble(*price), skip, onFail);
}

void BattlePassInstance::TryPurchaseBattlePass(foundation::Block<> onSucceed, foundation::FailBlock onFail) {
    if (Purchased() || !GetBattlePassStarted())
        return onFail(-1, {});
    const auto thank = [this, onSucceed] {
        if (!Purchased() && GetBattlePassStarted())  // the store may have marked it as bought already
            SetPurchased();
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<BattlePassPurchasedAlert>());
        onSucceed();
    };
    Game()->PurchaseBattlePass(Id(), thank, std::move(onFail));
}

// Goes back to level 1 and leaves the configuration and the end of the season as they are.
void BattlePassInstance::Reset() {
    takenFreeRewards.clear();
    takenPaidRewards.clear();
    currentLevel = 1;
    currentPoints = 0;
    startViewed = passPurchased = false;
    OnDataChanged.Raise();
}

void BattlePassInstance::Describe(engine::Archive& state) {
    // The end is stored as text. When reading, text that isn't a number gives 0, the value of a
    // pass that has never started.
    std::string end = std::to_string(timeToEnd);
    state("taken_free_rewards", takenFreeRewards)("taken_paid_rewards", takenPaidRewards)("time_to_end", end);
    state("current_level", currentLevel)("current_points", currentPoints)("start_viewed", startViewed);
    state("pass_purchased", passPurchased);
    if (state.Reading()) {
        // The recorded configuration is used only if it has the id of this pass and at least one
        // stage; otherwise params stays as it is.
        BattlePassDataConfig noted = nextSeason;
        state("record", noted);
        if (noted.Id == Id() && !noted.StagesList.empty())
            params = std::move(noted);
        timeToEnd = engine::ToNumber<std::int64_t>(end).value_or(0);
        // A pass that has never been played has level 0 and enters its first stage here.
        currentLevel = std::max(Level(), 1);
        currentPoints = std::max(currentPoints.Value(), 0);
    } else if (GetBattlePassStarted() || HasReward()) {
        // The configuration is needed only while the season runs or rewards can still be taken;
        // after that it isn't written.
        state("record", params);
    }
}

}  // namespace framework
