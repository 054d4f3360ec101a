/*
 * Registers the config and the component classes of the events calendar.
 */
#include "framework/quests/events/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/quests/events/EventItemView.h"
#include "framework/quests/events/EventsDateContainerController.h"
#include "framework/quests/events/EventsFeatureConfig.h"
#include "framework/quests/events/EventsFragment.h"

namespace framework {

void RegisterEvents() {
    // EventsFeatureConfig::Get looks the config up by this type and casts it unchecked, so both
    // places must use the same type.
    FeatureKinds::Get().AddConfig<EventsFeatureConfig>(FeatureDependencyType::Events);
    engine::Classes::Get().Add<EventItemView, EventsDateContainerController, EventsFragment>();
}

}  // namespace framework
