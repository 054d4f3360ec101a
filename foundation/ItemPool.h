#pragma once

#include <memory>

#include "foundation/Pool.h"

namespace foundation {

// A pool of plain objects. T has ApplyPrototype(const T&), which makes a new one like the prototype, and Disable(),
// called when it is put back.
template <class T>
class ItemPool : public Pool<std::unique_ptr<T>> {
public:
    ItemPool(std::unique_ptr<T> prototype, int count) : prototype(std::move(prototype)) { this->Prepare(count); }

protected:
    std::unique_ptr<T> CreateItem() override {
        auto item = std::make_unique<T>();
        item->ApplyPrototype(*prototype);
        return item;
    }
    void DisableItem(std::unique_ptr<T>& item) override { item->Disable(); }

private:
    const std::unique_ptr<T> prototype;
};

}  // namespace foundation
