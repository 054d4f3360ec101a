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

// The gifts that wait, the oldest first, with a line before the recent ones. When he takes them, row after row comes up
// and flies away; what the game has no room for stays and says so.
class ResourceTakeInfiniteAdapter : public InfiniteAdapter {
public:
    ResourceTakeInfiniteAdapter(Warehouse& warehouse, engine::CanvasGroup& canvasGroup);

    int GetTypeByIndex(int index) const override { return index == newMessageIndex ? typeNewMessage : typeResource; }
    bool IsValidIndex(int index) const override;
    void BindItem(engine::Object& itemObject, int index, int type) override;
    void UnbindItem(engine::Object& itemObject, int index, int type) override;

    void Tick();
    void TakeResources(std::function<void()> onComplete);  // once all has flown away

private:
    static constexpr int typeResource = 0, typeNewMessage = 1;

    void CollectItems();
    void AnimateItem(ResourceTakeItem& item);
    void OnItemTaken(ResourceTakeItem& item);
    bool IsFull() const;  // of gifts that stay
    void Complete();

    Warehouse& warehouse;
    const engine::Ref<engine::CanvasGroup> canvasGroup;
    std::vector<remote::IncomingDonation> donations;
    int newMessageIndex = -1;  // of the line; -1: all are recent, or none
    engine::Ref<engine::Object> newMessage;
    std::vector<engine::Ref<ResourceTakeItem>> items;  // in place, from the first to the last
    bool onTaking = false;
    float currentTakePosition = 0;  // where the next one comes to
    int lockedItemsCount = 0;       // that are just being locked
    std::function<void()> onComplete;
};

}  // namespace framework
