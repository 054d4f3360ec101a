#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "foundation/Protected.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/store/ZELKShopItem.h"

namespace framework {

class BattlePassFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string paramsFileName = "bp_defaults.json";
};

class StageConfig {
public:
    void Describe(engine::Archive& archive);

    foundation::PLong SkipPrice = 0;  // in hard currency
};

// One pass, and what it lasts each time that it comes.
class BattlePassDataConfig {
public:
    void Describe(engine::Archive& archive);

    int Id = 0;
    std::int64_t TimeToEnd = 0;  // seconds
    std::vector<StageConfig> StagesList;
};

// The parameters file.
class BattlePassConfig {
public:
    void Describe(engine::Archive& archive);

    std::vector<ZELKShopItem> ShopDataList;  // they sell the passes
    std::vector<BattlePassDataConfig> BattlePassData;
    std::int64_t LevelPoints = 1;  // from one level to the next, of all passes
};

}  // namespace framework
