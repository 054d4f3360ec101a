#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "foundation/Protected.h"
#include "framework/core/BattlePassReward.h"
#include "framework/quests/BattlePassConfig.h"

namespace framework {

// A pass and how far the player has come on it. While a season runs, points lift his level; each level that he leaves
// behind has its rewards, which he may also take after the season.
class BattlePassInstance {
public:
    BattlePassInstance(const BattlePassDataConfig& params, std::int64_t levelPoints)
        : params(params), levelPoints(levelPoints) {}

    int Id() const { return params.Id; }
    int Level() const { return currentLevel; }
    std::int64_t Points() const { return currentPoints; }  // towards the next level
    bool Purchased() const { return passPurchased; }
    int StageCount() const { return static_cast<int>(params.StagesList.size()); }
    std::int64_t GetSecondsToEnd() const;  // below 0: it is over
    bool GetBattlePassStarted() const { return GetSecondsToEnd() > 0; }
    bool CheckRewardTaken(const BattlePassLevelInfo& levelInfo) const;
    bool CheckCanTakeReward(const BattlePassLevelInfo& levelInfo) const;
    bool HasReward() const;  // waiting to be taken

    void TriggerBattlePass();  // begins a new season unless one runs
    void AddPoints(std::int64_t points);
    void TakeReward(const BattlePassLevelInfo& levelInfo);  // once, also after the season
    void SetPurchased();                                    // for this season
    void Reset();

    void Describe(engine::Archive& state);

    engine::Event<> OnDataChanged;

private:
    const BattlePassDataConfig params;
    const std::int64_t levelPoints;

    std::vector<int> takenFreeRewards, takenPaidRewards;  // stages
    foundation::PInt currentLevel = 0;                    // before its first season
    foundation::PInt currentPoints = 0;
    std::int64_t timeToEnd = 0;  // by the clock's total time
    bool startViewed = false, passPurchased = false;
};

}  // namespace framework
