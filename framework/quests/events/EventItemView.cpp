/*
 * Shows one event with its title, icon and a line about its time. Show stores the event and finds
 * its look in the config by id; OnUpdate rewrites only the line, so the countdown goes on without
 * another Show.
 */
#include "framework/quests/events/EventItemView.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "foundation/DateUtils.h"
#include "framework/quests/events/EventsFeatureConfig.h"

namespace framework {

void EventItemView::Describe(engine::Archive& archive) {
    archive.Needs("Title", title).Needs("Text", text).Needs("Icon", icon).Needs("Rare", rare);
}

static std::string WordsFor(const EventsItemData& event) {
    const engine::TextTable& texts = engine::TextTable::Get();
    const double now = engine::Clock::Get().Utc();
    const auto in = [&](std::int64_t time) {
        constexpr double least = 60;  // at least a minute, because "begins in just now" makes no sense
        // An event that begins in 20 seconds is worded as if 60 were left. The translated time
        // then becomes an argument of the whole sentence.
        const foundation::TimedMessage left =
            foundation::DateUtils::SecondsToTimedMessage(std::max(static_cast<double>(time) - now, least));
        return texts.Find(left.key, {left.valueCount});
    };
    // At exactly startDate the text is already about the end, and at exactly endDate the event is
    // over.
    if (now < static_cast<double>(event.startDate))
        return texts.Find("EVENT_BEGINS_IN", {in(event.startDate)});
    if (now < static_cast<double>(event.endDate))
        return texts.Find("EVENT_ENDS_IN", {in(event.endDate)});
    return event.place > 0 ? texts.Find("EVENT_PLACE", {event.place}) : std::string();
}

void EventItemView::OnUpdate() { text->text = WordsFor(event); }

void EventItemView::Show(const EventsItemData& next) {
    event = next;
    const EventContainer* look = EventsFeatureConfig::Get().LookOf(event.eventId);
    title->text = look ? engine::TextTable::Get().Find(look->nameLoc) : std::string();
    // Needs the event stored above, and fills the line at once instead of at the next update.
    OnUpdate();
    rare->SetActive(look && look->isRare);
    if (look)
        icon->sprite = look->sprite;
}

}  // namespace framework
