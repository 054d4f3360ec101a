#pragma once

#include "framework/store/offers/OfferLifetimeManager.h"

namespace game {

// Does nothing: this game has no rules of its own for how long offers run.
class RtsOfferLifetimeManager : public framework::IOfferLifetimeManager {
public:
    framework::LifetimeCommand CheckActivation(const framework::Offer&, const framework::OfferActivation&) override {
        return {};
    }
    framework::LifetimeCommand ProcessEvent(const framework::OfferLifetimeEvent&, const framework::Offer&,
                                            const framework::OfferActivation&) override {
        return {};
    }
};

}  // namespace game
