#pragma once

#include <cstdint>

namespace framework {

// An event that may start offers. The game derives its own.
class OfferTriggerEvent {
public:
    virtual ~OfferTriggerEvent() = default;
};

// Tells offers that time has passed, so that they can start.
class TickTriggerEvent : public OfferTriggerEvent {
public:
    TickTriggerEvent(std::int64_t currentTime, std::int64_t totalTime)
        : CurrentTime(currentTime), TotalTime(totalTime) {}

    const std::int64_t CurrentTime;  // Unix time
    const std::int64_t TotalTime;    // seconds since the first launch
};

// The player has come back after the game was away or closed.
class OfflineTimeTriggerEvent : public TickTriggerEvent {
public:
    OfflineTimeTriggerEvent(std::int64_t offlineTime, std::int64_t currentTime, std::int64_t totalTime)
        : TickTriggerEvent(currentTime, totalTime), OfflineTime(offlineTime) {}

    const std::int64_t OfflineTime;  // how long the player was away, in seconds
};

}  // namespace framework
