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

    std::vector<RewardData> rewardData;  // As a part of another screen, it needs these before it is activated.
    engine::Ref<framework::Rows> rewardsContainer;

    // Both add to the end, after the other rewards are shown.
    RewardOpenableChestItem& AddOpenableChestReward(const ChestData& chestData, int chestId);
    void ShowChestReward(const OpenedChests& chest);

private:
    void ShowRow();
    void FitRow();
};

}  // namespace game
