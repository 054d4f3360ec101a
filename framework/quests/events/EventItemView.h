/*
 * Declares the row of one event in a group of the calendar.
 */
#pragma once

#include "engine/objects/Component.h"
#include "framework/quests/events/EventsData.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class EventItemView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void OnUpdate() override;

    void Show(const EventsItemData& event);

private:
    // A copy, because OnUpdate needs the times long after Show has returned.
    EventsItemData event;
    engine::Ref<engine::Text> title, text;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Object> rare;
};

}  // namespace framework
