#include "framework/quests/events/EventsFragment.h"

#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "framework/core/QNGC.h"
#include "framework/quests/events/EventsDateContainerController.h"
#include "framework/quests/events/EventsFeature.h"
#include "framework/uikit/Rows.h"

namespace framework {

void EventsFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    archive.Needs("Content/Content", days);
}

void EventsFragment::OnStart() {
    const auto* events = QNGC::Feature<EventsFeature>();
    const auto now = static_cast<std::int64_t>(engine::Clock::Get().Utc());
    days->Show<EventsDateContainerController>(GroupByDate(events ? events->Calendar() : EventsData(), now));
}

}  // namespace framework
