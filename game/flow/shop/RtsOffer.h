#pragma once

#include <string>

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
};

}  // namespace game
