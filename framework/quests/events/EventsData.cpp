/*
 * Reads the calendar of events from JSON into plain lists.
 */
#include "framework/quests/events/EventsData.h"

#include <nlohmann/json.hpp>

#include "engine/data/JsonView.h"

namespace framework {

using engine::JsonView;

EventsItemData::EventsItemData(const engine::Json& node) {
    const JsonView from(node);
    eventType = from["event_type"].Int();
    eventId = from["event_id"].Int();
    // If the key is absent, the reward counts as received and can't be taken.
    canTakeReward = !from["got_reward"].Bool(true);
    place = from["place"].Int();
    startDate = from["start_date"].Long();
    // Without an end the event ends at its start.
    endDate = from["end_date"].Long(startDate);
    // Copies of the item share this tree, and comparing items compares the pointers: the same JSON
    // read twice isn't equal.
    if (from["additional_data"].HasValue())
        additionalData = std::make_shared<const engine::Json>(from["additional_data"].Tree());
}

EventsData::EventsData(const engine::Json& node) {
    const auto read = [](JsonView from, std::vector<EventsItemData>& to) {
        for (const auto& [name, event] : from.Items())
            to.emplace_back(event.Tree());
    };
    const JsonView from(node);
    read(from["history"], historyEvents);
    read(from["future_events"], futureEvents);
    // The JSON has a single current event, so this adds at most one entry.
    if (from["current_event"].HasValue())
        currentEvents.emplace_back(from["current_event"].Tree());
}

}  // namespace framework
