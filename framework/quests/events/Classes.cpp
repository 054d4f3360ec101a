#include "framework/quests/events/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/quests/events/EventItemView.h"
#include "framework/quests/events/EventsDateContainerController.h"
#include "framework/quests/events/EventsFeature.h"
#include "framework/quests/events/EventsFragment.h"

namespace framework {

void RegisterEvents() {
    FeatureKinds::Get().Add<EventsFeature, EventsFeatureConfig>(FeatureDependencyType::Events);
    engine::Classes::Get().Add<EventItemView, EventsDateContainerController, EventsFragment>();
}

}  // namespace framework
