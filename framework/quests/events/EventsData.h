#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Json.h"

namespace framework {

// One event of the calendar. Times are Unix seconds.
class EventsItemData {
public:
    EventsItemData() = default;
    explicit EventsItemData(const engine::Json& node);

    int eventType = 0, eventId = 0;
    bool canTakeReward = false;
    int place = 0;  // that the player reached
    std::int64_t startDate = 0, endDate = 0;
    std::shared_ptr<const engine::Json> additionalData;  // as it came; none: there was nothing

    bool operator==(const EventsItemData&) const = default;
};

class EventsData {
public:
    EventsData() = default;
    explicit EventsData(const engine::Json& node);

    std::vector<EventsItemData> historyEvents, futureEvents, currentEvents;
};

}  // namespace framework
