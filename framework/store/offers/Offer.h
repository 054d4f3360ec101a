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

// One offer as data defines it. What becomes of it for a player, OfferStorageState knows. The game may derive its own.
class Offer {
public:
    Offer();
    virtual ~Offer();

    void Describe(engine::Archive& archive);  // the single values; OfferBuilder reads the lists

    std::string Id;
    framework::OfferType OfferType{};
    std::string Name, Description;                         // keys of the language; without both it never starts
    bool DurationOn = true;                                // it ends by itself
    std::int64_t DefaultDuration = 0;                      // after so many seconds, unless a season ends it
    std::optional<std::int64_t> AwaitSecondsFromPrevious;  // between its end and its next start
    OfferPlatformTypes PlatformTypes = OfferPlatformTypes::All;
    bool EndOnClose = false;         // it ends with the closing of its window
    bool OneTimeActivation = false;  // once in a life
    bool OneTimePurchase = false;    // never again after it was bought

    const std::vector<std::unique_ptr<OfferTrigger>>& Triggers() const { return triggers; }
    const std::vector<std::string>& Regions() const { return regions; }  // "RU"; empty: everywhere
    const std::vector<FallbackOffer>& Fallbacks() const { return fallbacks; }
    const std::vector<OfferItem>& Items() const { return items; }  // at most one for each kind of player

    void AddTrigger(std::unique_ptr<OfferTrigger> trigger);
    void AddRegion(std::string region);  // the same once
    void AddFallback(FallbackOffer fallback);
    void AddItem(OfferItem item);  // the first for each kind of player stays

    const OfferItem* GetItemByUserType(OfferUserType userType) const;  // else the one for all; none: not for him
    const FallbackOffer* GetFallbackForReason(const std::string& reason) const;

private:
    std::vector<std::unique_ptr<OfferTrigger>> triggers;
    std::vector<std::string> regions;
    std::vector<FallbackOffer> fallbacks;
    std::vector<OfferItem> items;
};

}  // namespace framework
