/*
 * Holds the definition of an offer: the plain fields are read through Describe, and the lists are
 * filled through the Add methods, which filter what they are given. Lookups by kind of player and
 * by failure reason prefer an exact match and then fall back to a general entry.
 */
#include "framework/store/offers/Offer.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "framework/store/offers/OfferTrigger.h"

namespace framework {

Offer::Offer() = default;
// Defined here because the header only declares OfferTrigger, and deleting the triggers needs the
// complete type.
Offer::~Offer() = default;

void Offer::Describe(engine::Archive& archive) {
    archive("id", Id)("name", Name)("description", Description)("duration_on", DurationOn)("duration", DefaultDuration);
    archive("time_between_offers", AwaitSecondsFromPrevious)("end_on_close", EndOnClose);
    archive("one_time_activation", OneTimeActivation)("one_time_purchase", OneTimePurchase);
}

void Offer::AddTrigger(std::unique_ptr<OfferTrigger> trigger) {
    if (trigger)
        triggers.push_back(std::move(trigger));
}

void Offer::AddRegion(std::string region) {
    if (std::find(regions.begin(), regions.end(), region) == regions.end())
        regions.push_back(std::move(region));
}

void Offer::AddFallback(FallbackOffer fallback) { fallbacks.push_back(std::move(fallback)); }

static const OfferItem* ItemFor(const std::vector<OfferItem>& items, OfferUserType userType) {
    const auto found =
        std::find_if(items.begin(), items.end(), [&](const OfferItem& item) { return item.UserType == userType; });
    return found == items.end() ? nullptr : &*found;
}

void Offer::AddItem(OfferItem item) {
    // The first item for a kind of player wins; later ones for the same kind are ignored.
    if (!ItemFor(items, item.UserType))
        items.push_back(std::move(item));
}

const OfferItem* Offer::GetItemByUserType(OfferUserType userType) const {
    const OfferItem* own = ItemFor(items, userType);
    return own ? own : ItemFor(items, OfferUserType::Default);
}

const FallbackOffer* Offer::GetFallbackForReason(const std::string& reason) const {
    // Two passes, so that an exact reason beats a general fallback even if that is listed earlier.
    // With "Any" for A followed by "WrongRegion" for B, the reason "WrongRegion" gives B and
    // "WrongPlatform" gives A.
    for (const FallbackOffer& fallback : fallbacks)
        if (fallback.ContainsReason(reason))
            return &fallback;
    for (const FallbackOffer& fallback : fallbacks)
        if (fallback.IsAnyReason())
            return &fallback;
    return nullptr;
}

}  // namespace framework
