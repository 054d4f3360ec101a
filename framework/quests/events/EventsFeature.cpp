/*
 * Collects the calendar of events from the added sources and finds the look of an event by its id.
 * Calendar builds a new result on each call and stores nothing.
 */
#include "framework/quests/events/EventsFeature.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/picture/Sprite.h"
#include "framework/quests/events/EventsNetworkMock.h"

namespace framework {

void EventContainer::Describe(engine::Archive& archive) {
    archive("eventId", eventId)("isRare", isRare)("nameLoc", nameLoc)("sprite", sprite);
}

void EventsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("useNetworkMock", useNetworkMock)("bgSprite", bgSprite)("gameSprite", gameSprite);
    archive("eventContainerList", eventContainerList);
}

// The feature keeps its own copy of the config, so later changes to the argument don't reach it.
EventsFeature::EventsFeature(const EventsFeatureConfig& config)
    : Feature(FeatureDependencyType::Events, "Events Feature"), config(config) {}

EventsData EventsFeature::Calendar() const {
    // With the mock on, the sources aren't asked at all.
    if (config.useNetworkMock)
        return EventsData(EventsNetworkMock::Answer(config.eventContainerList));
    EventsData calendar;
    // The sources fill the same object in the order they were added, so a later one sees the
    // entries of those before.
    for (const Source& source : sources)
        source(calendar);
    return calendar;
}

// The pointer leads into config and is valid as long as the feature exists.
const EventContainer* EventsFeature::LookOf(int eventId) const {
    const auto found = std::ranges::find(config.eventContainerList, eventId, &EventContainer::eventId);
    return found == config.eventContainerList.end() ? nullptr : &*found;
}

}  // namespace framework
