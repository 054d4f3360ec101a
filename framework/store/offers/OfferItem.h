#pragma once

#include <memory>
#include <optional>
#include <string>

#include "framework/store/offers/OfferTypes.h"

namespace framework {

// What the game gives for an offer. Only the game looks into it.
class IOfferReward {
public:
    virtual ~IOfferReward() = default;
};

// What one kind of player gets from an offer.
class OfferItem {
public:
    OfferUserType UserType = OfferUserType::Default;
    std::string ShopItemName;         // of the product that sells it; empty: it is not for real money
    std::optional<double> HardPrice;  // in the game's hard currency
    std::shared_ptr<const IOfferReward> Reward;

    bool BoundToShopItem() const { return !ShopItemName.empty(); }
    bool HasHardPrice() const { return HardPrice.has_value(); }
};

}  // namespace framework
