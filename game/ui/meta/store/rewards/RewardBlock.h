#pragma once

#include <vector>

#include "framework/alerts/AlertController.h"
#include "game/goods/Reward.h"

namespace framework {
class Rows;
}

namespace game {
class ChestData;
class RewardOpenableChestItem;
struct OpenedChests;

// Shows rewards that the player owns already: the caller has given them to him. It can be a window, an alert
// (UntakenRewardsAlert) or a part of another screen.
class RewardBlock : public framework::AlertController {
public:
    static RewardBlock* ShowRewards(std::vector<RewardData> rewards);  // null if there are no rewards

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    std::vector<RewardData> rewardData;  // set it before OnStart
    engine::Ref<framework::Rows> rewardsContainer;

    // Both add rewards at the end of the row. Call them after the block has shown its other rewards.
    RewardOpenableChestItem& AddOpenableChestReward(const ChestData& chestData, int chestId);
    void ShowChestReward(const OpenedChests& chest);

private:
    void ShowRow();
    void FitRow();
};

}  // namespace game
