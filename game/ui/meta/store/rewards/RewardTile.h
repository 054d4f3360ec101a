/*
 * Declares the tile that RewardBlock uses for each reward in its row.
 */
#pragma once

#include "game/ui/meta/store/rewards/RewardBlock.h"
#include "game/ui/meta/store/rewards/RewardItem.h"

namespace game {

class RewardTile : public RewardItem {
public:
    void Show(const RewardData& reward);
};

}  // namespace game
