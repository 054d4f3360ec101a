#pragma once

#include <cstdint>
#include <vector>

#include "framework/quests/events/EventsData.h"

namespace framework {

// What the calendar has for one day, or all that is over.
class EventsDateData {
public:
    EventsDateData(std::int64_t dateTime, std::int64_t endDate) : DateTime(dateTime), EndDate(endDate) {}
    explicit EventsDateData(bool isHistory) : IsHistory(isHistory) {}

    void AddEvent(const EventsItemData& event) { events.push_back(event); }
    int EventsCount() const { return static_cast<int>(events.size()); }

    std::int64_t DateTime = 0;  // see DayOf
    std::int64_t EndDate = 0;   // when the first of its events is over
    bool IsHistory = false;
    std::vector<EventsItemData> events;

    bool operator==(const EventsDateData&) const = default;
};

std::int64_t DayOf(std::int64_t time);  // by the player's own calendar; its midnight as if he lived in Greenwich

// A running event counts for today. Finished ones come last.
std::vector<EventsDateData> GroupByDate(const EventsData& calendar, std::int64_t now);

}  // namespace framework
