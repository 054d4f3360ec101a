/*
 * Invents a server answer for the given events, in the form that EventsData reads.
 */
#include "framework/quests/events/EventsNetworkMock.h"

#include <cstdint>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"
#include "foundation/DateUtils.h"
#include "framework/quests/events/EventsFeature.h"

namespace framework {

// Of each event one that is over and one that is to come; the first one is on.
engine::Json EventsNetworkMock::Answer(const std::vector<EventContainer>& known) {
    constexpr std::int64_t day = foundation::DateUtils::SecondsInDay;
    // Whole-number division cuts off the time of day: 200000 / 86400 * 86400 is 172800, a midnight
    // in UTC.
    const auto today = static_cast<std::int64_t>(engine::Clock::Get().Utc()) / day * day;
    engine::Json answer;
    int place = 0;
    for (const EventContainer& event : known) {
        const auto from = [&](std::int64_t start) {
            // An event lasts two days, so one that started four days ago is over.
            return engine::Json{{"event_id", event.eventId}, {"start_date", start}, {"end_date", start + 2 * day}};
        };
        if (place == 0)
            answer["current_event"] = from(today);
        answer["future_events"].push_back(from(today + 3 * day));
        answer["history"].push_back(from(today - 4 * day));
        // Braces are evaluated from left to right, so the second pair sees the raised place: the
        // first event gets place 1 and got_reward false, the second gets place 2 and true.
        answer["history"].back().update({{"place", ++place}, {"got_reward", place > 1}});
    }
    return answer;
}

}  // namespace framework
