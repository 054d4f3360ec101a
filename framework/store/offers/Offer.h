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

class Offer {
public:
    Offer();
    virtual ~Offer();

    void Describe(engine::Archive& archive);  // without the type, the platforms and the lists, which OfferBuilder reads

    std::string Id;
    framework::OfferType OfferType{};
    std::string Name, Description;  // text keys; the offer never starts if one of them has no text
    bool DurationOn = true;
    // The duration in seconds; if Triggers contains a SeasonalOfferTrigger, the offer ends at its EndTime instead.
    std::int64_t DefaultDuration = 0;
    // The offer can start again only this many seconds after its last end.
    std::optional<std::int64_t> AwaitSecondsFromPrevious;
    OfferPlatformTypes PlatformTypes = OfferPlatformTypes::All;
    bool EndOnClose = false;
    bool OneTimeActivation = false;
    bool OneTimePurchase = false;

    const std::vector<std::unique_ptr<OfferTrigger>>& Triggers() const { return triggers; }
    // Country codes such as "RU"; empty: all countries.
    const std::vector<std::string>& Regions() const { return regions; }
    const std::vector<FallbackOffer>& Fallbacks() const { return fallbacks; }
    const std::vector<OfferItem>& Items() const { return items; }  // at most one for each kind of player

    void AddTrigger(std::unique_ptr<OfferTrigger> trigger);
    void AddRegion(std::string region);
    void AddFallback(FallbackOffer fallback);
    void AddItem(OfferItem item);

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
