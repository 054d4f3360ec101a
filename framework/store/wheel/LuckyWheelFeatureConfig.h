#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Numbers.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

class LuckyWheelViewConfiguration {
public:
    void Describe(engine::Archive& archive);

    std::string itemIcon;
    engine::Color itemColor;
};

class LuckyWheelViewConfig : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::string background, currency;                    // addresses of sprites
    std::vector<LuckyWheelViewConfiguration> itemsView;  // the index is the kind of reward
};

class LuckyWheelFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string paramsFileName = "lucky_wheel_defaults.json";
    std::shared_ptr<const LuckyWheelViewConfig> luckyWheelViewConfig;
};

class ItemData {
public:
    int Priority = 0, Id = 0, Type = 0;
    float Prob = 0;
    int Value = 0;
};

}  // namespace framework
