/*
 * Shows one group of events: a heading, their number and a row for each. Show stores the group and
 * redraws all of it; AddEvent goes through Show too, so heading, count and rows stay in step.
 */
#include "framework/quests/events/EventsDateContainerController.h"

#include <string>

#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "engine/language/Times.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "foundation/DateUtils.h"
#include "framework/quests/events/EventItemView.h"
#include "framework/uikit/Rows.h"

namespace framework {

using engine::TimeText;

void EventsDateContainerController::Describe(engine::Archive& archive) {
    archive.Needs("Head/Date", dateText).Needs("Head/Count", eventsCountText).Needs("Items", itemsContainer);
}

// Returns the day's name, such as "SATURDAY, 16 MARCH".
static std::string NameOf(std::int64_t day) {
    const engine::TextTable& texts = engine::TextTable::Get();
    const std::int64_t days = day / foundation::DateUtils::SecondsInDay;
    constexpr int firstWeekday = 4;  // 1 January 1970 was a Thursday
    const bool isToday = day == DayOf(static_cast<std::int64_t>(engine::Clock::Get().Utc()));
    // 1 January 1970 gives (0 + 4) % 7 = 4, and two days later it is 6, a Saturday; so 0 is
    // Sunday.
    const std::string weekday =
        isToday ? texts.Find("EVENTS_TODAY") : texts.Find("DAYS_OF_WEEK_" + std::to_string((days + firstWeekday) % 7));
    // day is a midnight in UTC, so a shift to local time could give the neighbouring date. stoi
    // drops the leading zero: "03" becomes 3, for MONTH_3.
    const std::string month = texts.Find("MONTH_" + std::to_string(std::stoi(TimeText(day, "MM", false))));
    return texts.Find("DAY_OF_EVENTS", {weekday, std::to_string(std::stoi(TimeText(day, "dd", false))), month});
}

void EventsDateContainerController::Show(const EventsDateData& data) {
    const engine::TextTable& texts = engine::TextTable::Get();
    eventsDateData = data;
    // The group of past events has no day: its DateTime stays 0.
    dateText->text = data.IsHistory ? texts.Find("EVENTS_ENDED") : NameOf(data.DateTime);
    eventsCountText->text = texts.Find("EVENTS_PLURAL", {data.EventsCount()});
    itemsContainer->Show<EventItemView>(data.events);
}

void EventsDateContainerController::AddEvent(const EventsItemData& event) {
    // The copy keeps event valid even if it refers to an entry of eventsDateData.
    EventsDateData more = eventsDateData;
    more.AddEvent(event);
    Show(more);
}

}  // namespace framework
