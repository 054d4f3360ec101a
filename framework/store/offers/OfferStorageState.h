#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "framework/store/offers/OfferTypes.h"

namespace engine {
class Archive;
}

namespace framework {

// A running offer.
class OfferActivation {
public:
    void Describe(engine::Archive& archive);

    std::string Id;
    std::int64_t StartTime = 0;  // in seconds of TimeModule::TotalTime
    bool DurationOn = true;
    std::int64_t Duration = 0;
    // The kind of player when the offer started. It decides which item he gets, even if he is of another kind by now.
    OfferUserType UserType = OfferUserType::Default;
    int ViewCount = 0;  // unused: the views are counted in OfferActivationHistory

    std::int64_t EndTime() const { return StartTime + Duration; }
    void IncrementViewCount() { ++ViewCount; }
};

class OfferActivationHistory {
public:
    void Describe(engine::Archive& archive);

    std::string Id;
    int ActivationCount = 0, ViewCount = 0, PurchaseCount = 0;
    std::int64_t RecentEndTime = 0;  // in seconds of TimeModule::TotalTime
};

// Part of the player's save. An offer can't run twice at the same time.
class OfferStorageState {
public:
    void Describe(engine::Archive& archive);

    const std::vector<OfferActivation>& Activations() const { return activations; }
    const std::vector<OfferActivationHistory>& ActivationHistories() const { return histories; }
    const OfferActivation* GetActivationById(const std::string& id) const;
    OfferActivation* GetActivationById(const std::string& id);
    const OfferActivationHistory* GetHistoryById(const std::string& id) const;

    void AddActivation(OfferActivation offerActivation);  // throws if the offer is already running
    void AddView(const std::string& id);
    // The purchase also counts if the offer has already ended.
    void PurchaseOffer(const std::string& id, std::int64_t currentTime);
    void StopOffer(const std::string& id, std::int64_t currentTime);

    int Version = 0;

private:
    OfferActivationHistory& EnsureHistoryExistence(const std::string& id);

    std::vector<OfferActivation> activations;
    std::vector<OfferActivationHistory> histories;
};

}  // namespace framework
