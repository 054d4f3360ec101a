/*
 * Shows the calendar as a list of days. Show stores new data, and each tick of the chronometer
 * groups it again by the current time, because running events move to the new day at midnight. The
 * rows are rebuilt only if the groups differ from those shown; the countdowns inside them update
 * themselves.
 */
#include "framework/quests/events/EventsFragment.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "framework/core/ChronometerFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/events/EventsDateContainerController.h"
#include "framework/quests/events/EventsFeatureConfig.h"
#include "framework/uikit/Rows.h"

namespace framework {

void EventsFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    archive.Needs("Content/Content", days).Needs("Content/Back", background).Needs("Ribbon/Game", game);
}

void EventsFragment::OnStart() {
    const EventsFeatureConfig& config = EventsFeatureConfig::Get();
    background->sprite = config.BGSprite;
    game->sprite = config.GameSprite;
    for (const auto& picture : {background, game})
        picture->Owner()->SetActive(picture->sprite != nullptr);
    // UpdateViews draws nothing while the groups equal shown, as with an empty calendar, so the
    // first drawing has to happen here.
    days->Show<EventsDateContainerController>(shown);
    QNGC::Feature<ChronometerFeature>()->Ticked.Connect(this, [this](const ChronometerTick&) { UpdateViews(); });
}

void EventsFragment::Show(EventsData next) {
    calendar = std::move(next);
    UpdateViews();
}

void EventsFragment::UpdateViews() {
    std::vector<EventsDateData> next = GroupByDate(calendar, static_cast<std::int64_t>(engine::Clock::Get().Utc()));
    // Unchanged events compare equal here because both lists were copied from the same calendar
    // and share their additionalData.
    if (next == shown)
        return;
    shown = std::move(next);
    days->Show<EventsDateContainerController>(shown);
}

}  // namespace framework
