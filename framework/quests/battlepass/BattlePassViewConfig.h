#pragma once

#include <string>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {
class Archive;
}

namespace framework {

// How one type of reward is shown. The game can replace the picture and the name, as it does for cards.
class RewardViewConfig {
public:
    void Describe(engine::Archive& archive);

    int type = 0;
    std::string icon;  // the address of a sprite
    std::string localizationKey;
    bool shine = false;
    engine::Color backgroundColor, rewardCountTextColor, rewardNameTextColor;
};

class BattlePassViewConfig {
public:
    void Describe(engine::Archive& archive);

    std::vector<RewardViewConfig> rewardItems;
};

}  // namespace framework
