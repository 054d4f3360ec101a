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

// The reward of one stage of the season's pass, on its free or on its paid line. What was taken stays taken.
class RewardItemGamePass : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // Set before its first frame.
    bool IsComplete = false;  // the stage is reached
    bool IsFree = false;
    std::string Key;  // of the reward, in the save

    void AddRewardType(RewardType rewardType,
                       std::int64_t count);  // one of each type; count of a unit: its id, for one card
    void CheckEmptyItem();                   // once all are in
    void TryShowGetBtn();
    void GetReward();            // nothing before the stage is reached
    void GetRewardStateCheck();  // shows whether it was taken

private:
    bool CanTake() const;
    std::string SaveKey() const { return "reward_item" + Key; }

    engine::Ref<engine::Image> backImage;
    engine::Ref<RewardItem> rewardItem;
    engine::Ref<engine::Object> bottomBlock;  // the paid line's
    engine::Ref<engine::Object> getRewardIcon;
    std::vector<Reward> rewards;
};

}  // namespace game
