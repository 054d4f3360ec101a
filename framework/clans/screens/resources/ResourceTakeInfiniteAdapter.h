#pragma once

#include <functional>
#include <vector>

#include "engine/base/Referable.h"
#include "framework/uikit/lists/InfiniteAdapter.h"
#include "remote/clans/Warehouse.h"

namespace engine {
class CanvasGroup;
}

namespace framework {
class ResourceTakeItem;
class Warehouse;

// The list of waiting gifts, the oldest first, with a line before the recent ones. When the player takes them, row
// after row moves up and flies away. Gifts that the game can't take now stay, and are marked.
class ResourceTakeInfiniteAdapter : public InfiniteAdapter {
public:
    ResourceTakeInfiniteAdapter(Warehouse& warehouse, engine::CanvasGroup& canvasGroup);

    int GetTypeByIndex(int index) const override { return index == newMessageIndex ? typeNewMessage : typeResource; }
    bool IsValidIndex(int index) const override;
    void BindItem(engine::Object& itemObject, int index, int type) override;
    void UnbindItem(engine::Object& itemObject, int index, int type) override;

    void Tick();
    void TakeResources(std::function<void()> onComplete);  // onComplete is called after the last animation

private:
    static constexpr int typeResource = 0, typeNewMessage = 1;

    void CollectItems();
    void AnimateItem(ResourceTakeItem& item);
    void OnItemTaken(ResourceTakeItem& item);
    bool IsFull() const;  // true if the visible part is full of gifts that stay
    void Complete();

    Warehouse& warehouse;
    const engine::Ref<engine::CanvasGroup> canvasGroup;
    std::vector<remote::IncomingDonation> donations;
    int newMessageIndex = -1;  // the index of the line before the recent gifts; -1 if there is no line
    engine::Ref<engine::Object> newMessage;
    std::vector<engine::Ref<ResourceTakeItem>> items;  // the visible rows, sorted once the player takes the gifts
    bool onTaking = false;
    float currentTakePosition = 0;  // the position to which the next row moves
    int lockedItemsCount = 0;       // rows whose lock is being animated
    std::function<void()> onComplete;
};

}  // namespace framework
