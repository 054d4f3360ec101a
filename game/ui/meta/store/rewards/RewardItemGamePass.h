#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "game/goods/Reward.h"

namespace engine {
class Image;
}

namespace game {
class RewardItem;

enum class RewardType { Crystal, Gold, Unit };

// The reward of one stage of the battle pass, on its free or its paid line. A reward can be taken only once.
class RewardItemGamePass : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Set these three before the first frame.
    bool IsComplete = false;  // the player has reached the stage
    bool IsFree = false;
    std::string Key;  // name of the reward in the save

    // Call it once for each type. For a unit, count is its id, and the reward is one card.
    void AddRewardType(RewardType rewardType, std::int64_t count);
    void CheckEmptyItem();  // if AddRewardType has added nothing, shows that there is no reward
    void TryShowGetBtn();
    void GetReward();            // does nothing before the player has reached the stage
    void GetRewardStateCheck();  // shows whether the reward has been taken

private:
    bool CanTake() const;
    std::string SaveKey() const { return "reward_item" + Key; }

    engine::Ref<engine::Image> backImage;
    engine::Ref<RewardItem> rewardItem;
    engine::Ref<engine::Object> bottomBlock;
    engine::Ref<engine::Object> getRewardIcon;
    std::vector<Reward> rewards;
};

}  // namespace game
