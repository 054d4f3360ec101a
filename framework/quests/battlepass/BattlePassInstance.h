#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Referable.h"
#include "foundation/Block.h"
#include "foundation/Protected.h"
#include "framework/core/BattlePassReward.h"
#include "framework/quests/battlepass/BattlePassConfig.h"

namespace framework {

// A battle pass and the player's progress on it. While a season is running, points raise his level. He can also take
// his rewards after the season. A season keeps the configuration with which it started.
class BattlePassInstance : public engine::Referable {
public:
    explicit BattlePassInstance(const BattlePassDataConfig& params) : nextSeason(params), params(params) {}

    int Id() const { return params.Id; }
    int Level() const { return currentLevel; }
    std::int64_t Points() const { return currentPoints; }  // the points collected for the next level
    bool Purchased() const { return passPurchased; }
    int StageCount() const { return static_cast<int>(params.StagesList.size()); }
    const std::vector<StageConfig>& GetStagesList() const { return params.StagesList; }
    std::int64_t LevelPoints() const { return std::max<std::int64_t>(params.LevelPoints, 1); }
    std::int64_t PointsMissing(int stage) const;  // points until this stage is complete; 0 or less: it is complete
    // The price of skipping the current stage; nothing if all stages are complete.
    std::optional<std::int64_t> GetSkipPrice() const;
    std::int64_t GetSecondsToEnd() const;  // 0 or less: the season is over
    bool GetBattlePassStarted() const { return GetSecondsToEnd() > 0; }
    bool isOfServices = false;  // true: only the services in use have published the pass of this season
    bool CheckRewardTaken(const BattlePassLevelInfo& levelInfo) const;
    bool CheckCanTakeReward(const BattlePassLevelInfo& levelInfo) const;
    int FirstReward() const;  // the first stage with a reward that can be taken; 0: there is none
    int RewardsWaiting() const;
    bool HasReward() const { return FirstReward() > 0; }
    std::optional<RewardConfig> RewardOf(const BattlePassLevelInfo& levelInfo) const;

    void TriggerBattlePass();  // starts a new season unless one is running
    void SetBattlePassViewed();
    bool BattlePassStartViewed() const { return startViewed; }
    void AddPoints(std::int64_t points);
    void AddLevel();  // raises the level and keeps the points that the player has earned
    void TakeReward(const BattlePassLevelInfo& levelInfo);
    // Called before a new season begins, because rewards that weren't taken are lost then.
    void TakeAllRewards();
    void SetPurchased();
    void Reset();

    void TryPurchaseSkipStage(foundation::Block<> onSucceed, foundation::FailBlock onFail);
    void TryPurchaseBattlePass(foundation::Block<> onSucceed, foundation::FailBlock onFail);

    void Describe(engine::Archive& state);

    engine::Event<> OnDataChanged;

private:
    int RewardsAt(int level) const;
    int CompleteStages() const { return std::min(Level() - 1, StageCount()); }
    bool CanRise() const { return Level() <= StageCount() && GetBattlePassStarted(); }

    const BattlePassDataConfig nextSeason;
    BattlePassDataConfig params;

    std::vector<int> takenFreeRewards, takenPaidRewards;
    foundation::PInt currentLevel = 0;  // counted from 1; 0 until the save has been read
    foundation::PInt currentPoints = 0;
    std::int64_t timeToEnd = 0;  // the end of the season, in seconds of TimeModule::TotalTime
    bool startViewed = false, passPurchased = false;
};

}  // namespace framework
