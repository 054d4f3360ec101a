#pragma once

#include "game/ui/meta/store/RewardBlock.h"
#include "game/ui/meta/store/RewardItem.h"

namespace game {

// A reward among others.
class RewardTile : public RewardItem {
public:
    void Show(const RewardData& reward);
};

}  // namespace game
