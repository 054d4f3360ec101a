#pragma once

#include <string>
#include <vector>

#include "framework/store/offers/Offer.h"
#include "game/goods/Reward.h"

namespace game {

// An offer of this game. Its kind says which screen shows it.
class RtsOffer : public framework::Offer {
public:
    enum class Type { Unit, Chest, TwoUnits };

    explicit RtsOffer(Type type) : RtsOfferType(type) {}

    const Type RtsOfferType;

    bool IsBuy() const;
    static void SetBought(const std::string& offerId, const std::vector<Reward>& rewards);  // saved with the goods

    static std::vector<int> BoughtUnits();  // of all offers that the player has bought, also of those that have ended
};

}  // namespace game
