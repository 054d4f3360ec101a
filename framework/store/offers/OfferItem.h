#pragma once

#include <memory>
#include <optional>
#include <string>

#include "framework/store/offers/OfferTypes.h"

namespace framework {

// The reward that an offer contains. Only the game knows its content.
class IOfferReward {
public:
    virtual ~IOfferReward() = default;
};

// What an offer contains for one kind of player.
class OfferItem {
public:
    OfferUserType UserType = OfferUserType::Default;
    std::string ShopItemName;  // the name of the shop item that sells the offer; empty: it isn't sold for real money
    std::optional<double> HardPrice;  // the price in the game's hard currency
    std::shared_ptr<const IOfferReward> Reward;

    bool BoundToShopItem() const { return !ShopItemName.empty(); }
    bool HasHardPrice() const { return HardPrice.has_value(); }
};

}  // namespace framework
