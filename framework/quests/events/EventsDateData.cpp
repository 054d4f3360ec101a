#include "framework/quests/events/EventsDateData.h"

#include <algorithm>

#include "engine/language/Times.h"

namespace framework {

std::vector<EventsDateData> GroupByDate(const EventsData& calendar, std::int64_t now) {
    const auto dayOf = [](std::int64_t time) { return engine::TimeText(time, "yyyy-MM-dd", true); };
    std::vector<EventsDateData> groups;
    const auto add = [&](std::int64_t time, const EventsItemData& event) {
        const auto same = std::ranges::find_if(
            groups, [&](const EventsDateData& group) { return dayOf(group.DateTime) == dayOf(time); });
        if (same != groups.end())
            return same->AddEvent(event);
        groups.emplace_back(time).AddEvent(event);
    };
    for (const EventsItemData& event : calendar.currentEvents)
        add(now, event);
    for (const EventsItemData& event : calendar.futureEvents)
        add(event.startDate, event);
    std::ranges::sort(groups, {}, &EventsDateData::DateTime);
    if (calendar.historyEvents.empty())
        return groups;
    EventsDateData& over = groups.emplace_back(true);
    for (const EventsItemData& event : calendar.historyEvents)
        over.AddEvent(event);
    return groups;
}

}  // namespace framework
