#pragma once

#include <string>
#include <vector>

#include "framework/store/offers/Offer.h"
#include "game/goods/Reward.h"

namespace game {

// RtsOfferType decides which screen shows the offer.
class RtsOffer : public framework::Offer {
public:
    enum class Type { Unit, Chest, TwoUnits };

    explicit RtsOffer(Type type) : RtsOfferType(type) {}

    const Type RtsOfferType;

    bool IsBuy() const;
    // Notes that the player has bought the offer, and which units it contained. Call this before the goods are given:
    // giving them saves the game, and must save this note with them.
    static void SetBought(const std::string& offerId, const std::vector<Reward>& rewards);

    static std::vector<int> BoughtUnits();
};

}  // namespace game
