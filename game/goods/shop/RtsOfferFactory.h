/*
 * Connects the game's own offers, triggers and rewards to the framework's offer system. One object
 * serves as the factory for all three, while the builder only decides which class of offer is
 * created.
 */
#pragma once

#include "framework/store/offers/OfferBuilder.h"
#include "framework/store/offers/OfferTriggerFactory.h"

namespace game {

class RtsBuilderOffer : public framework::OfferBuilder {
protected:
    std::unique_ptr<framework::Offer> CreateOfferInstance(const engine::Json& offerData) override;
};

class RtsOfferFactory : public framework::IOfferFactory,
                        public framework::IOfferTriggerFactory,
                        public framework::IOfferRewardFactory {
public:
    std::unique_ptr<framework::Offer> CreateOffer(const engine::Json& offerData) override;

    int Priority() const override { return 1; }
    std::unique_ptr<framework::OfferTrigger> CreateTrigger(const engine::Json& triggerData) override;

    std::shared_ptr<const framework::IOfferReward> CreateReward(const engine::Json& rewardData) override;

private:
    // Holds the address of this factory, so the factory must stay in its place while triggers are
    // created; a copy would refer to the old object.
    framework::OfferTriggerFactory allTriggers{{this}};
};

}  // namespace game
