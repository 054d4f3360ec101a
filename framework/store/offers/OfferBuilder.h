#pragma once

#include <memory>

#include "engine/base/Json.h"
#include "framework/store/offers/OfferFactories.h"

namespace framework {
class IOfferTriggerFactory;

// Makes one offer from its definition: Builder().FromData(data).WithTriggerFactory(&factory).Build(). The game derives
// its own to make offers of its own class. Errors in the data are thrown.
class OfferBuilder {
public:
    virtual ~OfferBuilder() = default;

    OfferBuilder& FromData(const engine::Json& offerData);  // must outlive the builder
    OfferBuilder& WithParseOnBuild(bool value);             // false: the offer stays as CreateOfferInstance made it
    OfferBuilder& WithTriggerFactory(IOfferTriggerFactory* factory);  // without one an offer has no triggers
    OfferBuilder& WithItemFactory(IOfferItemFactory* factory);        // without both of these it has no items
    OfferBuilder& WithRewardFactory(IOfferRewardFactory* factory);

    std::unique_ptr<Offer> Build();  // none without data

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
