#pragma once

#include <vector>

#include "framework/quests/events/EventsDateData.h"
#include "framework/screens/Fragment.h"

namespace engine {
class Image;
}

namespace framework {
class Rows;

// The calendar of events. It follows what becomes known, and what begins and ends, while it is open.
class EventsFragment : public CoreFragment {
public:
    CoreFragmentKind Kind() const override { return CoreFragmentKind::Events; }

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateViews();

    engine::Ref<engine::Image> background, game;
    engine::Ref<Rows> days;
    std::vector<EventsDateData> shown;
};

}  // namespace framework
