/*
 * Builds a row of items from one template and moves it to the left. Time moves the front item of
 * the deque, and the others are placed behind it in every update, so the gaps hold even if an
 * item's width changes. An item that is far enough to the left goes to the back of the deque.
 */
#include "framework/clans/panels/widgets/NewMessagesLineAnimator.h"

#include "engine/canvas/Extent.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"

namespace framework {

using engine::UiRect;

void NewMessageLineItem::UpdateView() { engine::RebuildNow(*UiRect::Of(*Owner())); }

void NewMessagesLineAnimator::Describe(engine::Archive& archive) {
    archive.Needs("Item", itemTemplate)("itemsCount", itemsCount)("spacing", spacing);
    archive("overflow", overflow)("speed", speed);
}

void NewMessagesLineAnimator::OnStart() {
    for (int i = 0; i < itemsCount; ++i) {
        NewMessageLineItem* item = engine::Instantiate(itemTemplate.Get(), Owner());
        item->Owner()->SetActive(true);
        // The width must be settled here, because the next item is placed behind this one.
        item->UpdateView();
        auto* rect = UiRect::Of(*item->Owner());
        rect->position.x = items.empty() ? 0 : Behind(*items.back());
        items.emplace_back(rect);
    }
}

float NewMessagesLineAnimator::Behind(const UiRect& item) const { return item.position.x + item.Size().x + spacing; }

void NewMessagesLineAnimator::OnUpdate() {
    if (items.empty())
        return;
    items.front()->position.x -= speed * engine::Clock::Get().Delta();
    for (std::size_t i = 1; i < items.size(); ++i)
        items[i]->position.x = Behind(*items[i - 1]);
    UiRect& first = *items.front();
    if (first.position.x + first.Size().x >= -UiRect::Of(*Owner())->Size().x * overflow)
        return;
    first.position.x = Behind(*items.back());
    items.pop_front();
    items.emplace_back(&first);
}

}  // namespace framework
