#pragma once

#include <utility>
#include <vector>

namespace engine {
class Object;
}

namespace foundation {

// Keeps what is made and dropped often. It holds only the free items: one that was taken belongs to the taker until he
// puts it back. Item is a pointer or a reference that tests as empty.
template <class Item>
class Pool {
public:
    Pool() = default;
    Pool(const Pool&) = delete;
    Pool& operator=(const Pool&) = delete;
    virtual ~Pool() = default;

    // The last one that was put back; a new one when none is free. Items that live in a scene move under `parent`.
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
