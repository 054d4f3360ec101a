#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Json.h"

namespace framework {

// The times are Unix seconds.
class EventsItemData {
public:
    EventsItemData() = default;
    explicit EventsItemData(const engine::Json& node);

    int eventType = 0, eventId = 0;
    bool canTakeReward = false;
    int place = 0;
    std::int64_t startDate = 0, endDate = 0;
    std::shared_ptr<const engine::Json> additionalData;  // the unchanged JSON from the server; null if there was none

    bool operator==(const EventsItemData&) const = default;
};

class EventsData {
public:
    EventsData() = default;
    explicit EventsData(const engine::Json& node);

    std::vector<EventsItemData> historyEvents, futureEvents, currentEvents;
};

}  // namespace framework
