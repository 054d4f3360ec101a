/*
 * Holds the goods of an offer item as a list that can mix several kinds.
 */
#pragma once

#include <vector>

#include "framework/store/offers/OfferItem.h"
#include "game/goods/Reward.h"

namespace game {

class RtsOfferReward : public framework::IOfferReward {
public:
    std::vector<Reward> Rewards;
};

}  // namespace game
