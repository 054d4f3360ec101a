#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Numbers.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

// The look of the wheel's sectors for one kind of reward.
class LuckyWheelViewConfiguration {
public:
    void Describe(engine::Archive& archive);

    std::string itemIcon;  // the address of the reward's sprite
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

// One prize of the wheel.
class ItemData {
public:
    int Priority = 0, Id = 0, Type = 0;
    float Prob = 0;  // the prize's probability
    int Value = 0;   // the amount that the player wins
};

}  // namespace framework
