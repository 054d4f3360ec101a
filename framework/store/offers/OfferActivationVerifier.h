#pragma once

#include <string>

#include "framework/store/offers/OfferProviderCollection.h"

namespace framework {
class Offer;
class OfferStorage;

// A game's own reasons against an offer.
class IOfferActivationVerifier {
public:
    virtual ~IOfferActivationVerifier() = default;
    // Empty: it may start. Else the name of the reason, by which fallbacks are found.
    virtual std::string CanActivateOffer(const Offer& offer, const OfferProviderCollection& providers) = 0;
};

// Says whether an offer may start now, and which one else could.
class OfferActivationVerifier {
public:
    OfferActivationVerifier(const OfferStorage& storage, IOfferActivationVerifier* gameVerifier)
        : storage(storage), gameVerifier(gameVerifier) {}

    std::string CanActivateOffer(const Offer& offer) const;             // empty, or the last reason against it
    const Offer* CanActivateOfferOrFallback(const Offer& offer) const;  // the one that may start; none of them: none
    const Offer* FindFallbackOffer(const Offer& offer, const std::string& reason) const;

    bool CheckPlatforms(const Offer& offer) const;
    bool CheckUserType(const Offer& offer) const;
    bool CheckRegion(const Offer& offer) const;
    bool CheckLocalization(const Offer& offer) const;
    bool CheckAlreadyActive(const Offer& offer) const;
    bool CheckPreviouslyActivated(const Offer& offer) const;
    bool CheckRecentlyActivated(const Offer& offer) const;
    bool CheckPreviouslyPurchased(const Offer& offer) const;

private:
    const OfferStorage& storage;
    IOfferActivationVerifier* const gameVerifier;
    const OfferProviderCollection providers;
};

}  // namespace framework
