#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/store/offers/FallbackOffer.h"
#include "framework/store/offers/OfferItem.h"
#include "framework/store/offers/OfferTypes.h"

namespace engine {
class Archive;
}

namespace framework {
class OfferTrigger;

// The definition of one offer, as read from data. Its state for the player is in OfferStorageState. A game can derive
// its own kinds of offers.
class Offer {
public:
    Offer();
    virtual ~Offer();

    void Describe(engine::Archive& archive);  // only the single values; OfferBuilder reads the lists

    std::string Id;
    framework::OfferType OfferType{};
    std::string Name, Description;  // text keys; the offer never starts if the player's language lacks one of them
    bool DurationOn = true;         // true: the offer ends after its duration
    // The duration in seconds; an offer with a SeasonalOfferTrigger lasts until the season's end instead.
    std::int64_t DefaultDuration = 0;
    // the offer can start again only this many seconds after its last end
    std::optional<std::int64_t> AwaitSecondsFromPrevious;
    OfferPlatformTypes PlatformTypes = OfferPlatformTypes::All;
    bool EndOnClose = false;         // the offer ends when its window is closed
    bool OneTimeActivation = false;  // the offer starts only once for each player
    bool OneTimePurchase = false;    // the offer never starts again once it was bought

    const std::vector<std::unique_ptr<OfferTrigger>>& Triggers() const { return triggers; }
    // Country codes such as "RU"; empty: all countries.
    const std::vector<std::string>& Regions() const { return regions; }
    const std::vector<FallbackOffer>& Fallbacks() const { return fallbacks; }
    const std::vector<OfferItem>& Items() const { return items; }  // at most one for each kind of player

    void AddTrigger(std::unique_ptr<OfferTrigger> trigger);
    void AddRegion(std::string region);  // a region that is already there isn't added again
    void AddFallback(FallbackOffer fallback);
    void AddItem(OfferItem item);  // only the first for each kind of player is kept

    // The item for this kind of player, else the one for all players; null if the offer has neither.
    const OfferItem* GetItemByUserType(OfferUserType userType) const;
    const FallbackOffer* GetFallbackForReason(const std::string& reason) const;

private:
    std::vector<std::unique_ptr<OfferTrigger>> triggers;
    std::vector<std::string> regions;
    std::vector<FallbackOffer> fallbacks;
    std::vector<OfferItem> items;
};

}  // namespace framework
