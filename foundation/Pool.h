#pragma once

#include <utility>
#include <vector>

namespace engine {
class Object;
}

namespace foundation {

// Reuses objects that are often needed for a short time. The pool only keeps the free items. An item that was taken
// belongs to the caller until it is put back. Item is a pointer or a reference that can be null.
template <class Item>
class Pool {
public:
    Pool() = default;
    Pool(const Pool&) = delete;
    Pool& operator=(const Pool&) = delete;
    virtual ~Pool() = default;

    // Returns a free item, or a new one if none is free. Only components are moved below `parent`.
    virtual Item TakeItem(engine::Object* parent = nullptr) {
        while (!items.empty()) {
            Item item = std::move(items.back());
            items.pop_back();
            if (item)
                return item;
        }
        return CreateItem();
    }
    void PutItem(Item item) {
        if (!item || disposed)
            return;
        DisableItem(item);
        items.push_back(std::move(item));
    }
    template <class Items>
    void PutItems(Items&& several) {
        for (auto& item : several)
            PutItem(std::move(item));
    }

    virtual void Dispose() {
        items.clear();
        disposed = true;
    }
    bool Disposed() const { return disposed; }

protected:
    virtual Item CreateItem() = 0;
    virtual void DisableItem(Item& item) {}

    void Prepare(int count) {
        for (int i = 0; i < count; ++i)
            items.push_back(CreateItem());
    }

    std::vector<Item> items;

private:
    bool disposed = false;
};

}  // namespace foundation
