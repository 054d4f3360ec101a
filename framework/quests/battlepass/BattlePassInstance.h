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

// A pass and how far the player has come on it. While a season runs, points lift his level; each level that he leaves
// behind has its rewards, which he may also take after the season. A season keeps the numbers with which it began.
class BattlePassInstance : public engine::Referable {
public:
    explicit BattlePassInstance(const BattlePassDataConfig& params) : today(params), params(params) {}

    int Id() const { return params.Id; }
    int Level() const { return currentLevel; }
    std::int64_t Points() const { return currentPoints; }  // towards the next level
    bool Purchased() const { return passPurchased; }
    int StageCount() const { return static_cast<int>(params.StagesList.size()); }
    const std::vector<StageConfig>& GetStagesList() const { return params.StagesList; }
    std::int64_t LevelPoints() const { return std::max<std::int64_t>(params.LevelPoints, 1); }  // between two levels
    std::optional<std::int64_t> GetSkipPrice() const;  // of the stage that he is on; none: he has left all behind
    std::int64_t GetSecondsToEnd() const;              // below 0: it is over
    bool GetBattlePassStarted() const { return GetSecondsToEnd() > 0; }
    bool isOfServices = false;  // its season began with numbers that only the present services have
    bool CheckRewardTaken(const BattlePassLevelInfo& levelInfo) const;
    bool CheckCanTakeReward(const BattlePassLevelInfo& levelInfo) const;
    int FirstReward() const;     // the first stage where one waits; 0: none
    int RewardsWaiting() const;  // that can be taken now
    bool HasReward() const { return FirstReward() > 0; }
    std::optional<RewardConfig> RewardOf(const BattlePassLevelInfo& levelInfo) const;  // none: nothing

    void TriggerBattlePass();  // begins a new season unless one runs
    void SetBattlePassViewed();
    bool BattlePassStartViewed() const { return startViewed; }  // he has seen it this season
    void AddPoints(std::int64_t points);
    void AddLevel();                                        // the points that he has stay: he has earned them
    void TakeReward(const BattlePassLevelInfo& levelInfo);  // once, also after the season
    void TakeAllRewards();                                  // that wait: before they would be gone
    void SetPurchased();                                    // for this season
    void Reset();

    void TryPurchaseSkipStage(foundation::Block<> onSucceed, foundation::FailBlock onFail);  // for hard currency
    void TryPurchaseBattlePass(foundation::Block<> onSucceed, foundation::FailBlock onFail);

    void Describe(engine::Archive& state);

    engine::Event<> OnDataChanged;

private:
    int RewardsAt(int level) const;
    int CompleteStages() const { return std::min(Level() - 1, StageCount()); }
    bool CanRise() const { return Level() <= StageCount() && GetBattlePassStarted(); }

    const BattlePassDataConfig today;  // for the next season
    BattlePassDataConfig params;       // of this one

    std::vector<int> takenFreeRewards, takenPaidRewards;  // stages
    foundation::PInt currentLevel = 0;                    // before its first season
    foundation::PInt currentPoints = 0;
    std::int64_t timeToEnd = 0;  // by the clock's total time
    bool startViewed = false, passPurchased = false;
};

}  // namespace framework
