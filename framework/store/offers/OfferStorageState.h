#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/store/offers/OfferTypes.h"

namespace engine {
class Archive;
}

namespace framework {

// Times are those of the trusted clock: seconds since the first launch, which no setting of the device changes.

// An offer that runs.
class OfferActivation {
public:
    void Describe(engine::Archive& archive);

    std::string Id;  // of the offer
    std::int64_t StartTime = 0;
    bool DurationOn = true;  // it ends by itself
    std::int64_t Duration = 0;
    OfferUserType UserType = OfferUserType::Default;  // what kind of player he was when it began: he keeps its item
    int ViewCount = 0;                                // for the game's own use; views are counted in the history

    std::int64_t EndTime() const { return StartTime + Duration; }
    void IncrementViewCount() { ++ViewCount; }
};

// All that ever happened to one offer.
class OfferActivationHistory {
public:
    void Describe(engine::Archive& archive);

    std::string Id;
    int ActivationCount = 0, ViewCount = 0, PurchaseCount = 0;
    std::int64_t RecentEndTime = 0;
};

// What a player has seen of all offers; part of his save. An offer runs at most once at a time.
class OfferStorageState {
public:
    void Describe(engine::Archive& archive);

    const std::vector<OfferActivation>& Activations() const { return activations; }
    const std::vector<OfferActivationHistory>& ActivationHistories() const { return histories; }
    const OfferActivation* GetActivationById(const std::string& id) const;      // none: it does not run
    OfferActivation* GetActivationById(const std::string& id);                  // the same
    const OfferActivationHistory* GetHistoryById(const std::string& id) const;  // none: it never ran

    void AddActivation(OfferActivation offerActivation);  // throws when it runs already
    void AddView(const std::string& id);
    void PurchaseOffer(const std::string& id, std::int64_t currentTime);  // counts also after it has ended
    void StopOffer(const std::string& id, std::int64_t currentTime);      // expired or stopped

    int Version = 0;

private:
    OfferActivationHistory& EnsureHistoryExistence(const std::string& id);

    std::vector<OfferActivation> activations;
    std::vector<OfferActivationHistory> histories;
};

}  // namespace framework
