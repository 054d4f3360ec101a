/*
 * Describes the battle pass parameters, from the whole file down to single rewards, and checks
 * whether they can be used. The Describe methods name the fields, and nested configs are described
 * through their owners. Check gathers its findings first and raises them together at the end.
 */
#include "framework/quests/battlepass/BattlePassConfig.h"

#include <limits>
#include <set>

#include "engine/base/Archive.h"
#include "engine/base/Faults.h"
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

// The feature also reads this record from the player's save to restore a pass, so a renamed key
// affects saved seasons as well as the parameters file.
void BattlePassDataConfig::Describe(engine::Archive& archive) {
    archive("id", Id)("time", TimeToEnd)("stages", StagesList)("level_points", LevelPoints);
}

void BattlePassConfig::Describe(engine::Archive& archive) {
    archive("pass_shop_items", ShopDataList)("battle_pass_list", BattlePassData)("level_points", LevelPoints);
}

void BattlePassConfig::Check() const {
    constexpr std::int64_t shortest = foundation::DateUtils::SecondsInDay, longest = 366 * shortest;
    engine::Faults faults;
    // The number is stored in 64 bits but must fit into an int.
    faults.Within("level_points", LevelPoints, 1, std::numeric_limits<int>::max());
    faults.NotEmpty("battle_pass_list", BattlePassData);
    std::set<int> ids;
    for (std::size_t i = 0; i < BattlePassData.size(); ++i) {
        const BattlePassDataConfig& pass = BattlePassData[i];
        const std::string field = engine::Faults::At("battle_pass_list", i);
        // The second pass with an id is the one reported: if entries 0 and 2 both have id 7, the
        // fault names entry 2 and says "7 twice".
        if (!ids.insert(pass.Id).second)
            faults.Say(field + ".id", "a different id for each pass", std::to_string(pass.Id) + " twice");
        faults.NotEmpty(field + ".stages", pass.StagesList);
        faults.Within(field + ".time", pass.TimeToEnd, shortest, longest);
    }
    faults.Throw();
}

}  // namespace framework
