#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "framework/core/features/FeatureConfig.h"
#include "framework/quests/battlepass/BattlePassViewConfig.h"
#include "framework/store/ZELKShopItem.h"

namespace framework {

class BattlePassFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    BattlePassViewConfig viewConfig;
    std::string paramsFileName = "bp_defaults.json";
};

class RewardConfig {
public:
    void Describe(engine::Archive& archive);

    int Type = 0;    // the game knows what it is
    int UnitId = 0;  // of which unit, if it is one
    std::int64_t Count = 0;
};

class RewardsConfig {
public:
    void Describe(engine::Archive& archive);

    std::optional<RewardConfig> BaseReward, AlternateReward;  // the game says when it is the second one
};

class StageConfig {
public:
    void Describe(engine::Archive& archive);

    std::int64_t SkipPrice = 0;  // in hard currency
    std::optional<RewardsConfig> FreeReward, PaidReward;
};

// One pass, and what it lasts each time that it comes.
class BattlePassDataConfig {
public:
    void Describe(engine::Archive& archive);

    int Id = 0;
    std::int64_t TimeToEnd = 0;  // seconds
    std::vector<StageConfig> StagesList;
    std::int64_t LevelPoints = 0;  // from one level to the next; the parameters file has one number for all passes
};

// The parameters file.
class BattlePassConfig {
public:
    void Describe(engine::Archive& archive);
    void Check() const;  // throws when nobody could play by it

    std::vector<ZELKShopItem> ShopDataList;  // each sells the pass of its id
    std::vector<BattlePassDataConfig> BattlePassData;
    std::int64_t LevelPoints = 0;  // from one level to the next, of all passes
};

}  // namespace framework
