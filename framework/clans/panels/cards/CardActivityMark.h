/*
 * Declares the badge with a card's count of news. OnStart draws the initial count without raising
 * onActivityChange, so listeners hear just of later changes and must read EventsCount themselves
 * for the state before.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Object;
class Text;
}  // namespace engine

namespace framework {

class CardActivityMark : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { UpdateView(); }

    int EventsCount() const { return eventsCount; }
    void SetEventsCount(int count);
    bool MarkActive() const { return eventsCount > 0; }
    engine::Event<> onActivityChange;

    engine::Ref<engine::Object> mark;
    engine::Ref<engine::Text> counter;

private:
    void UpdateView();

    int eventsCount = 0;
};

}  // namespace framework
