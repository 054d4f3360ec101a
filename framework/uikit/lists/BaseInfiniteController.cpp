#include "framework/uikit/lists/BaseInfiniteController.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/ScrollView.h"

namespace framework {

void BaseInfiniteController::Describe(engine::Archive& archive) {
    archive("initOnStart", initOnStart)("reactSizeValue", reactSizeValue)("startOverscroll", startOverscroll);
}

void BaseInfiniteController::OnCreate() {
    scroll = Owner()->Get<engine::ScrollView>();
    if (scroll)
        scroll->onChanged.Connect(this, [this](engine::Vec2) { Invalidate(); });
}

void BaseInfiniteController::OnStart() {
    if (initOnStart)
        Initiate(0);
}

void BaseInfiniteController::Initiate(int index) {
    if (initiated || !scroll || !scroll->content)
        return;
    scroll->movement = engine::ScrollView::Movement::Free;  // the data's ends are not those of the content
    InternalInitiate();
    if (IsValidIndex(index))
        Fill(index);
    initiated = true;
}

void BaseInfiniteController::ToIndex(int index, bool init) {
    if (!scroll || !scroll->content || !IsValidIndex(index))
        return;
    if (!init)
        ForceUnloadItems();
    Fill(index);
}

void BaseInfiniteController::Fill(int index) {
    minIndex = index;
    maxIndex = index - 1;
    TryAddToEnd(false);
    TryAddToStart();
    scrollPos = 0;
}

void BaseInfiniteController::ForceUnloadItems() {
    UnloadItems();
    scroll->Stop();
    SetOffset(0);
}

void BaseInfiniteController::UnloadItems() {
    int index = minIndex;
    for (const Item& item : std::exchange(items, {})) {
        if (item)
            UnloadItem(*item, index);
        ++index;
    }
}

void BaseInfiniteController::ForceReturnItem(engine::UiRect& item, int index) { UnloadItem(item, index); }

bool BaseInfiniteController::ForceAddNext() { return TryAddToEnd(true); }

void BaseInfiniteController::ForceUpdateElements() {
    PassToStart();
    PassToEnd();
}

float BaseInfiniteController::Main(const engine::UiRect& rect) const {
    return VectorMainIndex() == 0 ? rect.position.x : rect.position.y;
}

float BaseInfiniteController::Offset() const { return Main(*scroll->content); }

void BaseInfiniteController::SetOffset(float offset) { Main(scroll->content->position) = offset; }

float BaseInfiniteController::WindowSize() const {
    const engine::UiRect* window = scroll->viewport ? scroll->viewport.Get() : engine::UiRect::Of(*Owner());
    return window ? ActualSize(*window) : 0;
}

float BaseInfiniteController::Begin() const { return (Offset() + Main(*items.front())) * Sign(); }

float BaseInfiniteController::End() const {
    return (Offset() + Main(*items.back())) * Sign() + ActualSize(*items.back());
}

bool BaseInfiniteController::HasItems() {
    for (; !items.empty() && !items.front(); ++minIndex)
        items.pop_front();
    for (; !items.empty() && !items.back(); --maxIndex)
        items.pop_back();
    return !items.empty();
}

bool BaseInfiniteController::CanAddToEnd(bool force) {
    return IsValidIndex(maxIndex + 1) && (force || !HasItems() || End() <= WindowSize() * reactSizeValue);
}

bool BaseInfiniteController::CanAddToStart() {
    const float window = WindowSize();
    return IsValidIndex(minIndex - 1) && (HasItems() ? Begin() : Offset() * Sign()) >= window - window * reactSizeValue;
}

engine::UiRect& BaseInfiniteController::Prepare(int index) {
    engine::UiRect& item = *GetItemByIndex(index);
    engine::Object& object = *item.Owner();
    SetupParent(item, *scroll->content);
    object.SetLocalScale({1, 1});
    object.SetActive(true);
    if (engine::LayoutGroup* group = object.Get<engine::LayoutGroup>()) {
        engine::RebuildNow(item);  // its size decides where the next one lies
        LayoutItemGroup(*group);
    }
    return item;
}

void BaseInfiniteController::Put(engine::UiRect& item, float main, const engine::UiRect* beside) const {
    engine::Vec2 place = beside ? beside->position : engine::Vec2();
    Main(place) = main;
    item.position = place;
}

bool BaseInfiniteController::TryAddToEnd(bool force) {
    bool added = false;
    for (float size = 1; size > 0 && CanAddToEnd(force); force = false) {
        const engine::UiRect* last = HasItems() ? items.back().Get() : nullptr;
        engine::UiRect& item = Prepare(++maxIndex);
        Put(item, last ? Main(*last) + Sign() * ActualSize(*last) : 0, last);
        OnItemAddedToEnd(item);
        items.emplace_back(&item);
        TryRemoveAtStart();  // after a long jump thousands may pass by
        size = ActualSize(item);
        added = true;
    }
    return added;
}

bool BaseInfiniteController::TryAddToStart() {
    bool added = false;
    for (float size = 1; size > 0 && CanAddToStart();) {
        const engine::UiRect* first = HasItems() ? items.front().Get() : nullptr;
        engine::UiRect& item = Prepare(--minIndex);
        size = ActualSize(item);
        Put(item, (first ? Main(*first) : 0) - Sign() * size, first);
        OnItemAddedToStart(item);
        items.emplace_front(&item);
        TryRemoveAtEnd();
        added = true;
    }
    return added;
}

void BaseInfiniteController::TryRemoveAtStart() {
    const float window = WindowSize();
    while (HasItems() && items.size() > 1 && Begin() + ActualSize(*items.front()) < window - window * reactSizeValue) {
        const Item item = items.front();
        items.pop_front();
        UnloadItem(*item, minIndex++);
    }
}

void BaseInfiniteController::TryRemoveAtEnd() {
    while (HasItems() && items.size() > 1 && End() - ActualSize(*items.back()) > WindowSize() * reactSizeValue) {
        const Item item = items.back();
        items.pop_back();
        UnloadItem(*item, maxIndex--);
    }
}

void BaseInfiniteController::CheckForStoppingAtStart() {
    if (const float gap = HasItems() ? Begin() - startOverscroll : 0; gap > 0) {
        scroll->Stop();
        SetOffset(Offset() - gap * Sign());
    }
}

void BaseInfiniteController::CheckForStoppingAtEnd() {
    if (const float gap = HasItems() ? ActualSize(*scroll->content) - End() : 0; gap > 0) {
        scroll->Stop();
        SetOffset(Offset() + gap * Sign());
    }
}

void BaseInfiniteController::PassToStart() {
    if (!TryAddToStart())
        CheckForStoppingAtStart();
    TryRemoveAtEnd();
    if (!CanAddToEnd(false))
        CheckForStoppingAtEnd();
}

void BaseInfiniteController::PassToEnd() {
    if (!TryAddToEnd(false))
        CheckForStoppingAtEnd();
    TryRemoveAtStart();
    if (!CanAddToStart())
        CheckForStoppingAtStart();
}

void BaseInfiniteController::Invalidate() {
    if (!initiated)
        return;
    const bool isWhole = !IsValidIndex(minIndex - 1) && !IsValidIndex(maxIndex + 1);
    if (isWhole && (!HasItems() || End() - Begin() < ActualSize(*scroll->content))) {  // nothing to scroll
        scroll->Stop();
        scrollPos = items.empty() ? 0 : -Main(*items.front());
        SetOffset(scrollPos);
        return;
    }
    const float now = Offset();
    if (now == scrollPos)  // the data or the window have changed
        ForceUpdateElements();
    else if (InNormalDirection() == (now > scrollPos))
        PassToStart();
    else
        PassToEnd();
    scrollPos = now;
}

}  // namespace framework
