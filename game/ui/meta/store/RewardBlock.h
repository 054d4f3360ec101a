#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"

namespace framework {
class Rows;
}

namespace game {

// Shows what the player has just got. He has it already: whoever opens this has given it to him.
class RewardBlock : public engine::Component {
public:
    struct RewardData {
        std::string name, count;  // finished texts
        std::string icon;         // the address of a sprite
        bool newUnit = false;
    };

    static RewardBlock* ShowRewards(std::vector<RewardData> rewards);  // none when there are none
    static RewardBlock* ShowChest();                                   // what came out of the last one

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<RewardData> rewardData;  // where it stands in another screen: to be set before it is switched on
    engine::Ref<framework::Rows> rewardsContainer;
};

}  // namespace game
