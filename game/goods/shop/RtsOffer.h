#pragma once

#include <string>
#include <vector>

#include "framework/store/offers/Offer.h"

namespace game {

// An offer of this game. Its kind says which screen shows it.
class RtsOffer : public framework::Offer {
public:
    enum class Type { Unit, Chest, TwoUnits };

    explicit RtsOffer(Type type) : RtsOfferType(type) {}

    const Type RtsOfferType;

    bool IsBuy() const;
    void SetBuy() const;  // saved with the goods

    static std::vector<int> BoughtUnits();  // of all offers that the player has bought
};

}  // namespace game
