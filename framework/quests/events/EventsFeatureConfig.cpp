/*
 * Describes how the events are shown, and gives access to it through Get and LookOf.
 */
#include "framework/quests/events/EventsFeatureConfig.h"

#include <algorithm>

#include "engine/picture/Sprite.h"
#include "framework/core/QNGC.h"

namespace framework {

void EventContainer::Describe(engine::Archive& archive) {
    archive("eventId", eventId)("isRare", isRare)("nameLoc", nameLoc)("sprite", sprite);
}

void EventsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("useNetworkMock", UseNetworkMock)("bgSprite", BGSprite)("gameSprite", GameSprite);
    archive("eventContainerList", EventContainerList);
}

const EventsFeatureConfig& EventsFeatureConfig::Get() {
    // Returned when no config is found, so callers get empty defaults and needn't check for null.
    static const EventsFeatureConfig none;
    const FeatureConfig* found = QNGC::ConfigOf(FeatureDependencyType::Events);
    // The cast is unchecked and relies on RegisterEvents adding this class for Events.
    return found ? static_cast<const EventsFeatureConfig&>(*found) : none;
}

const EventContainer* EventsFeatureConfig::LookOf(int eventId) const {
    // If two entries have the same id, the first wins. The result points into the list and mustn't
    // outlive it.
    const auto found = std::ranges::find(EventContainerList, eventId, &EventContainer::eventId);
    return found == EventContainerList.end() ? nullptr : &*found;
}

}  // namespace framework
