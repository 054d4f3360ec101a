#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <utility>

namespace framework {

// Something that concerns running offers, such as a view, a purchase or the time. The game can derive its own events.
class OfferLifetimeEvent {
public:
    virtual ~OfferLifetimeEvent() = default;

    void AddEventProperty(const std::string& key, std::string value) { EventData[key] = std::move(value); }

    std::map<std::string, std::string> EventData;  // added to the report that the analytics get
};

// An event that only concerns the offer with this id. All other events are passed to every running offer.
class SingleOfferLifetimeEvent : public OfferLifetimeEvent {
public:
    explicit SingleOfferLifetimeEvent(std::string offerId) : OfferId(std::move(offerId)) {}

    const std::string OfferId;
};

class ViewOfferLifetimeEvent : public SingleOfferLifetimeEvent {
public:
    using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

class CloseOfferLifetimeEvent : public SingleOfferLifetimeEvent {
public:
    using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

class PurchaseLifetimeEvent : public SingleOfferLifetimeEvent {
public:
    using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

class TickLifetimeEvent : public OfferLifetimeEvent {
public:
    TickLifetimeEvent(std::int64_t currentTime, std::int64_t totalTime)
        : CurrentTime(currentTime), TotalTime(totalTime) {}

    const std::int64_t CurrentTime;  // TimeModule::ActualTime, in Unix seconds
    const std::int64_t TotalTime;    // TimeModule::TotalTime, the seconds since the first launch
};

class OfflineTimeLifetimeEvent : public TickLifetimeEvent {
public:
    OfflineTimeLifetimeEvent(std::int64_t offlineTime, std::int64_t currentTime, std::int64_t totalTime)
        : TickLifetimeEvent(currentTime, totalTime), OfflineTime(offlineTime) {}

    const std::int64_t OfflineTime;  // how long the game was away, or by how much a server has moved the clock
};

}  // namespace framework
