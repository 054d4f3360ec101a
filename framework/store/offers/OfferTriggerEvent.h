#pragma once

#include <cstdint>

namespace framework {

class OfferTriggerEvent {
public:
    virtual ~OfferTriggerEvent() = default;
};

class TickTriggerEvent : public OfferTriggerEvent {
public:
    TickTriggerEvent(std::int64_t currentTime, std::int64_t totalTime)
        : CurrentTime(currentTime), TotalTime(totalTime) {}

    const std::int64_t CurrentTime;  // TimeModule::ActualTime, in Unix seconds
    const std::int64_t TotalTime;    // TimeModule::TotalTime, the seconds since the first launch
};

class OfflineTimeTriggerEvent : public TickTriggerEvent {
public:
    OfflineTimeTriggerEvent(std::int64_t offlineTime, std::int64_t currentTime, std::int64_t totalTime)
        : TickTriggerEvent(currentTime, totalTime), OfflineTime(offlineTime) {}

    const std::int64_t OfflineTime;  // how long the game was away, or by how much a server has moved the clock
};

}  // namespace framework
