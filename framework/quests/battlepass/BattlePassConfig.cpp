#include "framework/quests/battlepass/BattlePassConfig.h"

#include <limits>
#include <set>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "foundation/DateUtils.h"

namespace framework {

void BattlePassFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("viewConfig", viewConfig)("paramsFileName", paramsFileName);
}

void RewardConfig::Describe(engine::Archive& archive) { archive("type", Type)("unit_id", UnitId)("count", Count); }

void RewardsConfig::Describe(engine::Archive& archive) {
    archive("base_reward", BaseReward)("alternate_reward", AlternateReward);
}

void StageConfig::Describe(engine::Archive& archive) {
    archive("skip_price", SkipPrice)("free", FreeReward)("paid", PaidReward);
}

void BattlePassDataConfig::Describe(engine::Archive& archive) {
    archive("id", Id)("time", TimeToEnd)("stages", StagesList)("level_points", LevelPoints);
}

void BattlePassConfig::Describe(engine::Archive& archive) {
    archive("pass_shop_items", ShopDataList)("battle_pass_list", BattlePassData)("level_points", LevelPoints);
}

void BattlePassConfig::Check() const {
    constexpr std::int64_t shortest = foundation::DateUtils::SecondsInDay, longest = 366 * shortest;
    if (LevelPoints < 1 || LevelPoints > std::numeric_limits<int>::max())
        throw engine::Error("level_points: expected a number from 1 to 2147483647, found " +
                            std::to_string(LevelPoints));
    if (BattlePassData.empty())
        throw engine::Error("battle_pass_list: expected a pass, found none");
    std::set<int> ids;
    for (const BattlePassDataConfig& pass : BattlePassData) {
        if (!ids.insert(pass.Id).second)
            throw engine::Error("battle_pass_list: " + std::to_string(pass.Id) + " stands there twice");
        const std::string name = "battle_pass_list: pass " + std::to_string(pass.Id);
        if (pass.StagesList.empty())
            throw engine::Error(name + ": stages: expected one, found none");
        if (pass.TimeToEnd < shortest || pass.TimeToEnd > longest)  // a season that has begun keeps its end
            throw engine::Error(name + ": time: expected a day to a year, found " + std::to_string(pass.TimeToEnd));
    }
}

}  // namespace framework
