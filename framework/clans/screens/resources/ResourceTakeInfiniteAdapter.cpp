/*
 * Supplies the rows of received gifts to an endless list and plays the animation in which they are
 * taken. At first it works like a plain adapter: rows are bound and unbound as the player scrolls,
 * and items holds the bound ones. TakeResources hands the gifts to the game and scrolls to the
 * top, and CollectItems then sets onTaking, which changes what binding does. From there rows rise
 * to currentTakePosition and either fly out or lock in place, each one that leaves asks for
 * another, and Complete reports the end.
 */
#include "framework/clans/screens/resources/ResourceTakeInfiniteAdapter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"
#include "framework/clans/Warehouse.h"
#include "framework/clans/screens/resources/ResourceTakeItem.h"
#include "framework/core/TimeModule.h"
#include "framework/uikit/lists/BaseInfiniteController.h"

namespace framework {

using engine::UiRect;

ResourceTakeInfiniteAdapter::ResourceTakeInfiniteAdapter(Warehouse& warehouse, engine::CanvasGroup& canvasGroup)
    : warehouse(warehouse), canvasGroup(&canvasGroup), donations(warehouse.IncomingDonations()) {
    // The oldest come first. The id settles equal times, so the order is the same each time.
    std::ranges::sort(donations, {}, [](const auto& donation) { return std::pair(donation.grabTime, donation.id); });
    const std::int64_t recent = TimeModule::ActualTime() - warehouse.Config.incomeDonationOldTime;
    // Relies on the sorting: everything from this gift on is recent too.
    const auto first =
        std::ranges::find_if(donations, [&](const auto& donation) { return donation.grabTime >= recent; });
    // The dividing line needs older gifts above it and recent ones below. With times 100, 200, 300
    // and a limit of 200, it gets index 1. If the gifts are all old, all recent or absent, there
    // is no line.
    if (first != donations.begin() && first != donations.end())
        newMessageIndex = static_cast<int>(first - donations.begin());
}

bool ResourceTakeInfiniteAdapter::IsValidIndex(int index) const {
    // The line takes up an index of its own: three gifts with a line make indices 0 to 3 valid.
    const int count = static_cast<int>(donations.size()) + (newMessageIndex >= 0 ? 1 : 0);
    return index >= 0 && index < count;
}

void ResourceTakeInfiniteAdapter::BindItem(engine::Object& itemObject, int index, int type) {
    itemObject.SetActive(true);
    if (type == typeNewMessage) {
        newMessage = &itemObject;
        return;
    }
    auto& item = *itemObject.Get<ResourceTakeItem>();
    // Rows behind the line are shifted by one. With the line at index 1, row 0 shows gift 0, row 2
    // shows gift 1 and row 3 shows gift 2.
    const bool isBehindLine = newMessageIndex >= 0 && index > newMessageIndex;
    item.SetData(index, donations[static_cast<std::size_t>(isBehindLine ? index - 1 : index)]);
    // During taking, a new row starts directly under the last one, wherever that has risen to.
    // With the last at -300 and 100 high, it starts at -400.
    if (onTaking && !items.empty()) {
        const UiRect& last = items.back()->RectTransform();
        item.RectTransform().position = {0, last.position.y - last.Size().y};
    }
    // Removed before it is added, so a reused row isn't listed twice and moves to the end, where
    // the lines above expect the lowest row.
    std::erase(items, &item);
    items.emplace_back(&item);
    if (onTaking)
        AnimateItem(item);
}

void ResourceTakeInfiniteAdapter::UnbindItem(engine::Object& itemObject, int, int type) {
    // The animations still refer to their rows, so items is left alone while they run.
    if (onTaking)
        return;
    if (type == typeNewMessage)
        newMessage = nullptr;
    else
        std::erase(items, itemObject.Get<ResourceTakeItem>());
}

void ResourceTakeInfiniteAdapter::Tick() {
    if (!onTaking)
        for (const engine::Ref<ResourceTakeItem>& item : items)
            item->UpdateTimer(TimeModule::ActualTime());
}

void ResourceTakeInfiniteAdapter::TakeResources(std::function<void()> then) {
    constexpr float scrollSpeed = 320, scrollMaxMoveTime = 0.6f;
    // Stored before the test for an empty list, because Complete calls it in that case too.
    onComplete = std::move(then);
    if (items.empty())
        return Complete();
    // Keeps the player from scrolling or pressing rows while they are moved by the animation.
    canvasGroup->interactable = canvasGroup->blocksTouches = false;
    // Must come before the rows are animated: AnimateItem recognises refused gifts by their still
    // being in the warehouse.
    warehouse.SendAllIncomingDonationsToGame();
    engine::ScrollView& scroll = *Controller->Scroll();
    scroll.Stop();
    UiRect* content = scroll.content.Get();
    engine::Animate(content, &UiRect::position, {content->position.x, 0},
                    std::min(std::abs(content->position.y) / scrollSpeed, scrollMaxMoveTime))
        .RealTime()
        .OnDone([this] { CollectItems(); });
}

void ResourceTakeInfiniteAdapter::CollectItems() {
    // Setting the flag also makes BindItem animate the rows that the list adds from now on.
    if (std::exchange(onTaking, true))
        return;
    if (newMessage)
        newMessage->SetActive(false);
    // Rows further down have a smaller y, so the descending order puts the top row first. That row
    // gives the position to which the others rise.
    std::ranges::sort(items, std::greater(), [](const auto& item) { return item->RectTransform().position.y; });
    currentTakePosition = items.front()->RectTransform().position.y;
    // Goes through a copy, because binding a row changes items.
    for (const engine::Ref<ResourceTakeItem>& item : std::vector(items))
        AnimateItem(*item);
}

// Gifts that the game couldn't take are still in the warehouse: their rows are locked and stay.
void ResourceTakeInfiniteAdapter::AnimateItem(ResourceTakeItem& item) {
    constexpr float moveItemYSpeed = 240, flight = 0.2f;
    UiRect& rect = item.RectTransform();
    // The time needed at constant speed: a row 120 below the target takes 0.5. A row at the target
    // or above it gets 0, never a negative time.
    const float way = std::max((currentTakePosition - rect.position.y) / moveItemYSpeed, 0.0f);
    const bool isLocked = std::ranges::find(warehouse.IncomingDonations(), item.Donation().id,
                                            &remote::IncomingDonation::id) != warehouse.IncomingDonations().end();
    engine::Tween rise = engine::Animate(&rect, &UiRect::position, {rect.position.x, currentTakePosition}, way);
    rise.With(engine::Ease::Linear).RealTime();
    if (isLocked) {
        ++lockedItemsCount;
        // A locked row keeps its place, so the next rows must stop beneath it. With a height of
        // 100, the target goes from 0 to -100. This happens before the row arrives, since the
        // following rows read the target right away.
        currentTakePosition -= rect.Size().y;
        rise.OnDone([this, &item] {
            item.Lock([this] {
                // Waits for the last lock that is still being played. It ends the taking when the
                // locked rows leave no room, and otherwise leaves that to OnItemTaken.
                if (--lockedItemsCount == 0 && IsFull())
                    Complete();
            });
        });
        return;
    }
    // A taken row first rises, then flies out to the left by its own width.
    rise.OnDone([this, &item, &rect] {
        engine::Animate(&rect, &UiRect::position, {-rect.Size().x, rect.position.y}, flight)
            .With(engine::Ease::InQuad)
            .RealTime()
            .OnDone([this, &item] { OnItemTaken(item); });
    });
}

// Runs when a row has flown out. It asks the list for another row, unless locked rows already fill
// the content.
void ResourceTakeInfiniteAdapter::OnItemTaken(ResourceTakeItem& item) {
    if (IsFull())
        return;
    // Determined before ForceAddNext, which can bind a new row and so change items.back().
    const bool isLast = items.back() == &item;
    // The end is reached when the list has nothing more to add and this was the lowest row. If
    // others are still on their way, the last of them will complete.
    if (!Controller->ForceAddNext() && isLast)
        return Complete();
    // BindItem switches the object on again if the list reuses it.
    item.Owner()->SetActive(false);
}

// The target moves down by the height of each locked row. With a content height of 500, a target
// of -600 is past the end, while -500 isn't yet.
bool ResourceTakeInfiniteAdapter::IsFull() const {
    return Controller->Scroll()->content->Size().y < -currentTakePosition;
}

void ResourceTakeInfiniteAdapter::Complete() {
    // The callback is cleared before it is called, so several paths can lead here and it still
    // runs once.
    if (const auto then = std::exchange(onComplete, nullptr))
        then();
}

}  // namespace framework
