#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/store/offers/OfferTypes.h"

namespace engine {
class Archive;
}

namespace framework {

// All times here are seconds since the first launch by the trusted clock, which no setting of the device changes.

// A running offer.
class OfferActivation {
public:
    void Describe(engine::Archive& archive);

    std::string Id;  // the offer's id
    std::int64_t StartTime = 0;
    bool DurationOn = true;  // true: the offer ends after Duration
    std::int64_t Duration = 0;
    // The kind of player when the offer started. It decides which item he gets, even if he has spent more since.
    OfferUserType UserType = OfferUserType::Default;
    int ViewCount = 0;  // for the game's own use; all views are counted in OfferActivationHistory

    std::int64_t EndTime() const { return StartTime + Duration; }
    void IncrementViewCount() { ++ViewCount; }
};

// Counts everything that has happened to one offer.
class OfferActivationHistory {
public:
    void Describe(engine::Archive& archive);

    std::string Id;
    int ActivationCount = 0, ViewCount = 0, PurchaseCount = 0;
    std::int64_t RecentEndTime = 0;
};

// The state of all offers for one player; part of his save. Each offer runs at most once at a time.
class OfferStorageState {
public:
    void Describe(engine::Archive& archive);

    const std::vector<OfferActivation>& Activations() const { return activations; }
    const std::vector<OfferActivationHistory>& ActivationHistories() const { return histories; }
    const OfferActivation* GetActivationById(const std::string& id) const;  // null if the offer isn't running
    OfferActivation* GetActivationById(const std::string& id);
    const OfferActivationHistory* GetHistoryById(const std::string& id) const;  // null if the offer never started

    void AddActivation(OfferActivation offerActivation);  // throws if the offer is already running
    void AddView(const std::string& id);
    // Ends the offer and counts the purchase. The purchase also counts if the offer has already ended.
    void PurchaseOffer(const std::string& id, std::int64_t currentTime);
    // Ends the offer, either because its time is over or because it is stopped early.
    void StopOffer(const std::string& id, std::int64_t currentTime);

    int Version = 0;

private:
    OfferActivationHistory& EnsureHistoryExistence(const std::string& id);

    std::vector<OfferActivation> activations;
    std::vector<OfferActivationHistory> histories;
};

}  // namespace framework
