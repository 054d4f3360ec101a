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

    int Type = 0;  // the kind of reward; only the game knows the numbers
    int UnitId = 0;
    std::int64_t Count = 0;
};

class RewardsConfig {
public:
    void Describe(engine::Archive& archive);

    std::optional<RewardConfig> BaseReward, AlternateReward;  // the game decides which of the two is given
};

class StageConfig {
public:
    void Describe(engine::Archive& archive);

    std::int64_t SkipPrice = 0;  // in hard currency
    std::optional<RewardsConfig> FreeReward, PaidReward;
};

class BattlePassDataConfig {
public:
    void Describe(engine::Archive& archive);

    int Id = 0;
    std::int64_t TimeToEnd = 0;  // the season's length in seconds
    std::vector<StageConfig> StagesList;
    std::int64_t LevelPoints = 0;  // points between two levels; the parameters file has one number for all passes
};

class BattlePassConfig {
public:
    void Describe(engine::Archive& archive);
    void Check() const;  // throws if the game can't be played with these numbers

    std::vector<ZELKShopItem> ShopDataList;  // a product's id is that of the pass that it sells
    std::vector<BattlePassDataConfig> BattlePassData;
    std::int64_t LevelPoints = 0;
};

}  // namespace framework
