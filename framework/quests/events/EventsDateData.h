#pragma once

#include <cstdint>
#include <vector>

#include "framework/quests/events/EventsData.h"

namespace framework {

// The events of one day in the calendar, or all past events.
class EventsDateData {
public:
    EventsDateData(std::int64_t dateTime, std::int64_t endDate) : DateTime(dateTime), EndDate(endDate) {}
    explicit EventsDateData(bool isHistory) : IsHistory(isHistory) {}

    void AddEvent(const EventsItemData& event) { events.push_back(event); }
    int EventsCount() const { return static_cast<int>(events.size()); }

    std::int64_t DateTime = 0;  // the day, as returned by DayOf
    std::int64_t EndDate = 0;   // the end of the event that was added first
    bool IsHistory = false;
    std::vector<EventsItemData> events;

    bool operator==(const EventsDateData&) const = default;
};

std::int64_t DayOf(std::int64_t time);  // returns the player's local date as the Unix time of its midnight in UTC

// Groups the events by day. Running events belong to today. Past events are one group at the end.
std::vector<EventsDateData> GroupByDate(const EventsData& calendar, std::int64_t now);

}  // namespace framework
