/*
 * Fills a pool with default objects that take their settings from a prototype, and disables them
 * when they are put back.
 */
#pragma once

#include <memory>

#include "foundation/Pool.h"

namespace foundation {

template <class T>
class IPoolItem {
public:
    virtual void ApplyPrototype(const T& prototype) = 0;
    virtual void Disable() = 0;

protected:
    // Not virtual, so it is protected: nobody can delete an item through this interface.
    ~IPoolItem() = default;
};

// A pool of objects that aren't components. T must derive from IPoolItem<T>.
template <class T>
class ItemPool : public Pool<std::unique_ptr<T>> {
public:
    // Prepare calls CreateItem, which reads the prototype, so the prototype must be stored first.
    ItemPool(std::unique_ptr<T> prototype, int count) : prototype(std::move(prototype)) { this->Prepare(count); }

protected:
    std::unique_ptr<T> CreateItem() override {
        auto item = std::make_unique<T>();
        static_cast<IPoolItem<T>&>(*item).ApplyPrototype(*prototype);
        return item;
    }
    void DisableItem(std::unique_ptr<T>& item) override { static_cast<IPoolItem<T>&>(*item).Disable(); }

private:
    const std::unique_ptr<T> prototype;
};

}  // namespace foundation
