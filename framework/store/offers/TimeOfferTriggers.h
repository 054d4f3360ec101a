/*
 * Conditions for starting an offer by time: a date range, an absence, the time since the first
 * launch, or several conditions together. Each constructor passes its kind to OfferTrigger and
 * fixes its limits in const members, so TriggersOnEvent compares events with values that can't
 * change later.
 */
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "framework/store/offers/OfferTrigger.h"

namespace framework {

// Starts an offer between StartTime and EndTime, both included.
class SeasonalOfferTrigger : public OfferTrigger {
public:
    SeasonalOfferTrigger(std::int64_t startTime, std::int64_t endTime)
        : OfferTrigger(OfferTriggerType::Seasonal), StartTime(startTime), EndTime(endTime) {}

    bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;
    bool InTimeInterval(std::int64_t timestamp) const { return StartTime <= timestamp && timestamp <= EndTime; }
    // The plain difference: from 100 to 160 it is 60, though InTimeInterval accepts both ends.
    std::int64_t Duration() const { return EndTime - StartTime; }

    const std::int64_t StartTime, EndTime;  // in Unix seconds
};

// Starts an offer after an absence of OfflineThreshold seconds or more; one of exactly that length
// is enough.
class OfflineTimeOfferTrigger : public OfferTrigger {
public:
    explicit OfflineTimeOfferTrigger(std::int64_t offlineThreshold)
        : OfferTrigger(OfferTriggerType::OfflineTime), OfflineThreshold(offlineThreshold) {}

    bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;

    const std::int64_t OfflineThreshold;  // the shortest absence, in seconds
};

// Starts an offer once TimeThreshold seconds have passed since the first launch.
class TotalTimeOfferTrigger : public OfferTrigger {
public:
    explicit TotalTimeOfferTrigger(std::int64_t timeThreshold)
        : OfferTrigger(OfferTriggerType::TotalTime), TimeThreshold(timeThreshold) {}

    bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;

    const std::int64_t TimeThreshold;
};

// Starts an offer when all inner triggers accept the same event.
class CompositeOfferTrigger : public OfferTrigger {
public:
    explicit CompositeOfferTrigger(std::vector<std::unique_ptr<OfferTrigger>> innerTriggers);

    bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;

    // Owned by this trigger. Entries must not be null, as they are called without a check.
    const std::vector<std::unique_ptr<OfferTrigger>> InnerTriggers;
};

}  // namespace framework
