#pragma once

#include <deque>

#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}

namespace framework {

class NewMessageLineItem : public engine::Component {
public:
    void UpdateView();  // makes the item as wide as its text
};

// A text that runs to the left without end: an item that has left the line is placed again behind the last one.
class NewMessagesLineAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    float Behind(const engine::UiRect& item) const;  // the position of the next item

    engine::Ref<NewMessageLineItem> itemTemplate;
    int itemsCount = 6;
    // the gap between two items in canvas units, and their speed in canvas units a second
    float spacing = 12, speed = 100;
    float overflow = 1;  // how far beyond the line the items run, as a multiple of the line's width

    std::deque<engine::Ref<engine::UiRect>> items;
};

}  // namespace framework
