#pragma once

#include <memory>

#include "engine/base/Json.h"
#include "framework/store/offers/Offer.h"

// Factories that a game provides to have its own kinds of offers. Each returns null or nothing for data that it doesn't
// know.
namespace framework {
class OfferShopItem;

class IOfferFactory {
public:
    virtual ~IOfferFactory() = default;
    virtual std::unique_ptr<Offer> CreateOffer(const engine::Json& offerData) = 0;
};

class IOfferItemFactory {
public:
    virtual ~IOfferItemFactory() = default;
    virtual std::optional<OfferItem> CreateItem(const engine::Json& itemData) = 0;
};

class IOfferRewardFactory {
public:
    virtual ~IOfferRewardFactory() = default;
    virtual std::shared_ptr<const IOfferReward> CreateReward(const engine::Json& rewardData) = 0;
};

class IOfferShopItemFactory {
public:
    virtual ~IOfferShopItemFactory() = default;
    virtual std::shared_ptr<OfferShopItem> CreateShopItem(const engine::Json& shopItemData) = 0;
};

}  // namespace framework
