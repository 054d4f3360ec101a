#pragma once

#include <vector>

#include "framework/store/offers/OfferItem.h"

namespace game {

// What the player gets for an offer.
class RtsOfferReward : public framework::IOfferReward {
public:
    enum class Type { Soft, Hard, Unit, Chest };

    struct Reward {
        Type type = Type::Soft;
        int id = 0;     // of the unit; of a chest its kind
        int count = 0;  // cards, or so much of the currency
    };

    std::vector<Reward> Rewards;
};

}  // namespace game
