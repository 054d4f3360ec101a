/*
 * Sorts the calendar into groups, one for each day with events and one for all past events. Events
 * meet in a group because DayOf gives every moment of a local date the same number.
 */
#include "framework/quests/events/EventsDateData.h"

#include <algorithm>

#include "engine/language/Times.h"

namespace framework {

std::int64_t DayOf(std::int64_t time) {
    // For a player three hours ahead of UTC, 22:30 UTC is 01:30 of the next date, so the result is
    // the midnight of that next date.
    return *engine::ParseTime(engine::TimeText(time, "yyyy-MM-dd", true) + "T00:00Z");
}

std::vector<EventsDateData> GroupByDate(const EventsData& calendar, std::int64_t now) {
    std::vector<EventsDateData> groups;
    const auto add = [&](std::int64_t time, const EventsItemData& event) {
        const std::int64_t day = DayOf(time);
        const auto same = std::ranges::find(groups, day, &EventsDateData::DateTime);
        if (same != groups.end())
            return same->AddEvent(event);
        groups.emplace_back(day, event.endDate).AddEvent(event);
    };
    // Running events go first, so they lead today's group and the first of them sets its EndDate.
    for (const EventsItemData& event : calendar.currentEvents)
        add(now, event);
    for (const EventsItemData& event : calendar.futureEvents)
        add(event.startDate, event);
    // Must precede the history group, whose DateTime of 0 would be sorted to the front.
    std::ranges::sort(groups, {}, &EventsDateData::DateTime);
    if (calendar.historyEvents.empty())
        return groups;
    EventsDateData& over = groups.emplace_back(true);
    for (const EventsItemData& event : calendar.historyEvents)
        over.AddEvent(event);
    return groups;
}

}  // namespace framework
