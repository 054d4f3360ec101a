/*
 * Declares the view of one group of events, which keeps its group so that events can be added
 * later.
 */
#pragma once

#include "engine/objects/Component.h"
#include "framework/quests/events/EventsDateData.h"

namespace engine {
class Text;
}

namespace framework {
class Rows;

class EventsDateContainerController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void Show(const EventsDateData& data);
    void AddEvent(const EventsItemData& event);

private:
    // There is no default constructor; false gives an empty group that isn't the history.
    EventsDateData eventsDateData{false};
    engine::Ref<engine::Text> dateText, eventsCountText;
    engine::Ref<Rows> itemsContainer;
};

}  // namespace framework
