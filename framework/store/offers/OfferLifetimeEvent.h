#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <utility>

namespace framework {

// Something has happened to offers that run. The game may derive its own.
class OfferLifetimeEvent {
public:
    virtual ~OfferLifetimeEvent() = default;

    void AddEventProperty(const std::string& key, std::string value) { EventData[key] = std::move(value); }

    std::map<std::string, std::string> EventData;  // told to the makers with it
};

// To just this one.
class SingleOfferLifetimeEvent : public OfferLifetimeEvent {
public:
    explicit SingleOfferLifetimeEvent(std::string offerId) : OfferId(std::move(offerId)) {}

    const std::string OfferId;
};

class ViewOfferLifetimeEvent : public SingleOfferLifetimeEvent {  // its window has opened
public:
    using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

class CloseOfferLifetimeEvent : public SingleOfferLifetimeEvent {  // and closed
public:
    using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

class PurchaseLifetimeEvent : public SingleOfferLifetimeEvent {
public:
    using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

// Time has passed.
class TickLifetimeEvent : public OfferLifetimeEvent {
public:
    TickLifetimeEvent(std::int64_t currentTime, std::int64_t totalTime)
        : CurrentTime(currentTime), TotalTime(totalTime) {}

    const std::int64_t CurrentTime;  // Unix time
    const std::int64_t TotalTime;    // seconds since the first launch
};

// The player is back.
class OfflineTimeLifetimeEvent : public TickLifetimeEvent {
public:
    OfflineTimeLifetimeEvent(std::int64_t offlineTime, std::int64_t currentTime, std::int64_t totalTime)
        : TickLifetimeEvent(currentTime, totalTime), OfflineTime(offlineTime) {}

    const std::int64_t OfflineTime;  // so many seconds later
};

}  // namespace framework
