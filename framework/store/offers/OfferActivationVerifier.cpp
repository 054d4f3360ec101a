/*
 * Decides whether an offer may start and, if not, which offer takes its place. CanActivateOffer
 * runs the built-in checks against the offer storage and the providers, then asks the game's
 * verifier. The name of the reason it returns selects a fallback, which has to pass the same
 * checks, so a replacement can itself be replaced.
 */
#include "framework/store/offers/OfferActivationVerifier.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Enums.h"
#include "engine/translations/TextTable.h"
#include "framework/store/offers/OfferStorage.h"

namespace framework {

std::string OfferActivationVerifier::CanActivateOffer(const Offer& offer) const {
    using enum FallbackOfferReason;
    using Check = bool (OfferActivationVerifier::*)(const Offer&) const;
    // The order matters: a later failure overwrites an earlier one, and the reason chooses the
    // fallback. An offer that fails both CheckPlatforms and CheckPreviouslyPurchased yields the
    // name of PreviouslyPurchased.
    constexpr std::pair<Check, FallbackOfferReason> checks[] = {
        {&OfferActivationVerifier::CheckPlatforms, WrongPlatform},
        {&OfferActivationVerifier::CheckUserType, WrongUserType},
        {&OfferActivationVerifier::CheckRegion, WrongRegion},
        {&OfferActivationVerifier::CheckLocalization, NoLocalization},
        {&OfferActivationVerifier::CheckAlreadyActive, AlreadyActivated},
        {&OfferActivationVerifier::CheckPreviouslyActivated, PreviouslyActivated},
        {&OfferActivationVerifier::CheckRecentlyActivated, RecentlyActivated},
        {&OfferActivationVerifier::CheckPreviouslyPurchased, PreviouslyPurchased},
    };
    std::string reason;
    for (const auto& [passes, otherwise] : checks)
        if (!(this->*passes)(offer))
            reason = engine::NameOf(otherwise);
    // The game's verifier is optional and is only asked when the built-in checks have passed.
    return reason.empty() && gameVerifier ? gameVerifier->CanActivateOffer(offer, providers) : reason;
}

const Offer* OfferActivationVerifier::CanActivateOfferOrFallback(const Offer& offer) const {
    std::vector<const Offer*> tried;
    // Follows the chain of fallbacks and stops at an offer that was already tried, which prevents
    // an endless loop. If A falls back to B and B to A, both are tried once and the result is
    // null. Offers are compared by address.
    for (const Offer* next = &offer; next && std::find(tried.begin(), tried.end(), next) == tried.end();) {
        const std::string reason = CanActivateOffer(*next);
        if (reason.empty())
            return next;
        tried.push_back(next);
        next = FindFallbackOffer(*next, reason);
    }
    return nullptr;
}

const Offer* OfferActivationVerifier::FindFallbackOffer(const Offer& offer, const std::string& reason) const {
    const FallbackOffer* fallback = offer.GetFallbackForReason(reason);
    // Null either if no fallback fits the reason or if the storage doesn't know its id; both end
    // the chain.
    return fallback ? storage.FindOfferById(fallback->OfferId) : nullptr;
}

bool OfferActivationVerifier::CheckPlatforms(const Offer& offer) const {
    // The platforms are bit flags, and one shared bit is enough.
    return static_cast<int>(offer.PlatformTypes) & static_cast<int>(providers.CurrentPlatformTypes());
}

bool OfferActivationVerifier::CheckUserType(const Offer& offer) const {
    // An item for Default is enough for any kind of player, while an offer without items fails
    // here.
    return offer.GetItemByUserType(providers.CurrentUserType());
}

bool OfferActivationVerifier::CheckRegion(const Offer& offer) const {
    const std::vector<std::string>& regions = offer.Regions();
    return regions.empty() || std::find(regions.begin(), regions.end(), providers.CurrentRegion()) != regions.end();
}

bool OfferActivationVerifier::CheckLocalization(const Offer& offer) const {
    const engine::TextTable& texts = engine::TextTable::Get();
    return texts.Has(offer.Name) && texts.Has(offer.Description);
}

bool OfferActivationVerifier::CheckAlreadyActive(const Offer& offer) const {
    return !storage.FindActivationById(offer.Id);
}

bool OfferActivationVerifier::CheckPreviouslyActivated(const Offer& offer) const {
    const OfferActivationHistory* history = storage.FindHistoryById(offer.Id);
    return !offer.OneTimeActivation || !history || history->ActivationCount == 0;
}

bool OfferActivationVerifier::CheckRecentlyActivated(const Offer& offer) const {
    const OfferActivationHistory* history = storage.FindHistoryById(offer.Id);
    // The wait must be exceeded, not just reached: with an end at 1000 and a wait of 60, the check
    // fails at 1060 and passes at 1061.
    return !offer.AwaitSecondsFromPrevious || !history ||
           providers.CurrentTime() - history->RecentEndTime > *offer.AwaitSecondsFromPrevious;
}

bool OfferActivationVerifier::CheckPreviouslyPurchased(const Offer& offer) const {
    const OfferActivationHistory* history = storage.FindHistoryById(offer.Id);
    return !offer.OneTimePurchase || !history || history->PurchaseCount == 0;
}

}  // namespace framework
