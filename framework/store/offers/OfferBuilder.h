#pragma once

#include <memory>

#include "engine/base/Json.h"
#include "framework/store/offers/OfferFactories.h"

namespace framework {
class IOfferTriggerFactory;

// A game can derive a builder to create offers of its own class. Build throws if it can't read the data.
class OfferBuilder {
public:
    virtual ~OfferBuilder() = default;

    OfferBuilder& FromData(const engine::Json& offerData);  // the data must outlive the builder
    // false: Build returns what CreateOfferInstance created and reads nothing else.
    OfferBuilder& WithParseOnBuild(bool value);
    OfferBuilder& WithTriggerFactory(IOfferTriggerFactory* factory);
    // Items are created by the item factory or, without one, by the reward factory.
    OfferBuilder& WithItemFactory(IOfferItemFactory* factory);
    OfferBuilder& WithRewardFactory(IOfferRewardFactory* factory);

    std::unique_ptr<Offer> Build();

protected:
    virtual std::unique_ptr<Offer> CreateOfferInstance(const engine::Json& offerData) {
        return std::make_unique<Offer>();
    }

private:
    void ReadPlatforms(Offer& offer) const;
    void ReadItem(Offer& offer, const engine::Json& itemData) const;

    std::unique_ptr<Offer> offer;
    const engine::Json* data = nullptr;
    bool parseOnBuild = true;
    IOfferTriggerFactory* triggerFactory = nullptr;
    IOfferItemFactory* itemFactory = nullptr;
    IOfferRewardFactory* rewardFactory = nullptr;
};

}  // namespace framework
