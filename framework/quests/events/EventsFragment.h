/*
 * Declares the screen that lists the events by day.
 */
#pragma once

#include <vector>

#include "engine/screen/Screen.h"
#include "framework/core/QNGC.h"
#include "framework/core/features/GCConfig.h"
#include "framework/quests/events/EventsDateData.h"
#include "framework/screens/Fragment.h"

namespace engine {
class Image;
}

namespace framework {
class Rows;

class EventsFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Events; }

    // Needs no fragment: it goes by the orientation in the app settings, not by the current size
    // of the screen.
    static bool IsLandscape() { return QNGC::AppSettings()->TargetOrientation == engine::Orientation::Landscape; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Show(EventsData next);

private:
    void UpdateViews();

    // Kept ungrouped, because the groups depend on the current date and are made anew on each
    // tick.
    EventsData calendar;

    engine::Ref<engine::Image> background, game;
    engine::Ref<Rows> days;
    // The groups drawn last, which UpdateViews compares with the new ones.
    std::vector<EventsDateData> shown;
};

}  // namespace framework
