#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "game/goods/Reward.h"

namespace framework {
class Rows;
}

namespace game {
class ChestData;
class RewardOpenableChestItem;
struct OpenedChests;

// Shows what the player has just got. He has it already: whoever opens this has given it to him.
class RewardBlock : public engine::Component {
public:
    static RewardBlock* ShowRewards(std::vector<RewardData> rewards);  // none when there are none

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<RewardData> rewardData;  // where it stands in another screen: to be set before it is switched on
    engine::Ref<framework::Rows> rewardsContainer;

    // Behind the others, once they are shown.
    RewardOpenableChestItem& AddOpenableChestReward(const ChestData& chestData, int chestId);
    void ShowChestReward(const OpenedChests& chest);

private:
    void ShowRow();
    void FitRow();
};

}  // namespace game
