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

class IOfferLifetimeManager {
public:
    virtual ~IOfferLifetimeManager() = default;
    // Called for each running offer when the game starts.
    virtual LifetimeCommand CheckActivation(const Offer& offer, const OfferActivation& activation) = 0;
    virtual LifetimeCommand ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                                         const OfferActivation& activation) = 0;
};

class OfferLifetimeManager {
public:
    OfferLifetimeManager(OfferStorageState& state, IOfferLifetimeManager* gameManager)
        : state(state), gameManager(gameManager) {}

    // OfferStopped passes null for an offer whose definition no longer exists.
    using News = engine::Event<const OfferActivation&, const Offer*>;
    News OfferActivated, OfferPurchased, OfferExpired, OfferStopped;

    void ActivateOffer(const Offer& offer, OfferUserType userType);
    void RestartTime(const Offer& offer);  // gives the offer its whole duration again if it is running

    void CheckActivation(const Offer* offer, const OfferActivation& activation);
    void ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer* offer, const OfferActivation& activation);

    void ProcessCommand(const LifetimeCommand& command, const Offer* offer, const OfferActivation& activation);
    void StopOffer(const Offer* offer, const OfferActivation& activation);

private:
    void BeginNow(const Offer& offer, OfferActivation& activation) const;
    LifetimeCommand CommandFor(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                               const OfferActivation& activation) const;

    OfferStorageState& state;
    IOfferLifetimeManager* const gameManager;
    const OfferProviderCollection providers;
    const AnalyticsHelper analytics;
};

// Returns the offer's duration in seconds. actualTime: the Unix time at which it starts.
std::int64_t CalculateOfferDuration(const Offer& offer, std::int64_t actualTime);

}  // namespace framework
