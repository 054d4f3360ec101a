#pragma once

#include <deque>

#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}

namespace framework {

// One of the words that run along a line.
class NewMessageLineItem : public engine::Component {
public:
    void UpdateView();  // it is as wide as its words
};

// Words that run to the left without end: who has left the line comes again behind the last.
class NewMessagesLineAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    float Behind(const engine::UiRect& item) const;  // where the next one stands

    engine::Ref<NewMessageLineItem> itemTemplate;  // it stays asleep
    int itemsCount = 6;
    float spacing = 12, speed = 100;  // units, and units a second
    float overflow = 1;               // how far beyond the line they run, in its widths

    std::deque<engine::Ref<engine::UiRect>> items;
};

}  // namespace framework
