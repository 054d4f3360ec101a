#pragma once

#include "game/ui/meta/store/rewards/RewardBlock.h"
#include "game/ui/meta/store/rewards/RewardItem.h"

namespace game {

// A tile in a row of rewards.
class RewardTile : public RewardItem {
public:
    void Show(const RewardData& reward);
};

}  // namespace game
