#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "framework/store/offers/AnalyticsHelper.h"
#include "framework/store/offers/LifetimeCommand.h"
#include "framework/store/offers/OfferProviderCollection.h"
#include "framework/store/offers/OfferStorageState.h"

namespace framework {
class Offer;
class OfferLifetimeEvent;
class TickLifetimeEvent;

// A game's own rules for how long offers run.
class IOfferLifetimeManager {
public:
    virtual ~IOfferLifetimeManager() = default;
    virtual LifetimeCommand CheckActivation(const Offer& offer,
                                            const OfferActivation& activation) = 0;  // at each start
    virtual LifetimeCommand ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                                         const OfferActivation& activation) = 0;  // for its own kinds of events
};

// Begins and ends offers. The saved state has changed before anybody hears of it.
class OfferLifetimeManager {
public:
    OfferLifetimeManager(OfferStorageState& state, IOfferLifetimeManager* gameManager)
        : state(state), gameManager(gameManager) {}

    // The offer: none when its definition is gone.
    using News = engine::Event<const OfferActivation&, const Offer*>;
    News OfferActivated, OfferPurchased, OfferExpired, OfferStopped;

    void ActivateOffer(const Offer& offer, OfferUserType userType);

    // Both stop what has no definition any more.
    void CheckActivation(const Offer* offer, const OfferActivation& activation);
    void ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer* offer, const OfferActivation& activation);

    void ProcessCommand(const LifetimeCommand& command, const Offer* offer, const OfferActivation& activation);
    void StopOffer(const Offer* offer, const OfferActivation& activation);

private:
    LifetimeCommand CommandFor(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                               const OfferActivation& activation) const;

    OfferStorageState& state;
    IOfferLifetimeManager* const gameManager;
    const OfferProviderCollection providers;
    const AnalyticsHelper analytics;
};

std::int64_t CalculateOfferDuration(const Offer& offer, std::int64_t actualTime);  // if it began then

}  // namespace framework
