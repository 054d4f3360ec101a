#pragma once

#include <string>

#include "framework/store/offers/OfferProviderCollection.h"

namespace framework {
class Offer;
class OfferStorage;

class IOfferActivationVerifier {
public:
    virtual ~IOfferActivationVerifier() = default;
    // Returns an empty text if the offer may start, else the name of the reason, by which a fallback is chosen.
    virtual std::string CanActivateOffer(const Offer& offer, const OfferProviderCollection& providers) = 0;
};

class OfferActivationVerifier {
public:
    OfferActivationVerifier(const OfferStorage& storage, IOfferActivationVerifier* gameVerifier)
        : storage(storage), gameVerifier(gameVerifier) {}

    // Returns an empty text if the offer may start, otherwise the name of the reason against it. If there are several,
    // the one that is checked last counts.
    std::string CanActivateOffer(const Offer& offer) const;
    // Returns the offer if it may start, otherwise the first of its fallbacks that may; null if none may.
    const Offer* CanActivateOfferOrFallback(const Offer& offer) const;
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
