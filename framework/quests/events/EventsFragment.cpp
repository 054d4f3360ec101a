#include "framework/quests/events/EventsFragment.h"

#include <utility>

#include "engine/canvas/Image.h"
#include "engine/core/Clock.h"
#include "engine/objects/Pick.h"
#include "framework/core/ChronometerFeature.h"
#include "framework/core/QNGC.h"
#include "framework/quests/events/EventsDateContainerController.h"
#include "framework/quests/events/EventsFeature.h"
#include "framework/uikit/Rows.h"

namespace framework {

void EventsFragment::Describe(engine::Archive& archive) {
    CoreFragment::Describe(archive);
    archive.Needs("Content/Content", days).Needs("Content/Back", background).Needs("Ribbon/Game", game);
}

void EventsFragment::OnStart() {
    days->Show<EventsDateContainerController>(shown);
    const auto* events = QNGC::Feature<EventsFeature>();
    if (!events)
        return;
    background->sprite = events->BGSprite();
    game->sprite = events->GameSprite();
    for (const auto& picture : {background, game})
        picture->Owner()->SetActive(picture->sprite != nullptr);
    UpdateViews();
    QNGC::Feature<ChronometerFeature>()->Ticked.Connect(this, [this](const ChronometerTick&) { UpdateViews(); });
}

void EventsFragment::UpdateViews() {
    const auto now = static_cast<std::int64_t>(engine::Clock::Get().Utc());
    std::vector<EventsDateData> next = GroupByDate(QNGC::Feature<EventsFeature>()->Calendar(), now);
    if (next == shown)
        return;
    shown = std::move(next);
    days->Show<EventsDateContainerController>(shown);
}

}  // namespace framework
