#pragma once

#include <memory>
#include <optional>
#include <string>

#include "framework/store/offers/OfferTypes.h"

namespace framework {

// Only the game knows what a reward contains.
class IOfferReward {
public:
    virtual ~IOfferReward() = default;
};

class OfferItem {
public:
    OfferUserType UserType = OfferUserType::Default;
    std::string ShopItemName;  // the name of the shop item that sells the offer; empty: it isn't sold for real money
    std::optional<double> HardPrice;
    std::shared_ptr<const IOfferReward> Reward;

    bool BoundToShopItem() const { return !ShopItemName.empty(); }
    bool HasHardPrice() const { return HardPrice.has_value(); }
};

}  // namespace framework
