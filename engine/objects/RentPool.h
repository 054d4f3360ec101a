#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Instantiate.h"

namespace engine {

// Reuses copies of a component's object. Copies that aren't rented are inactive.
template <class T>
class RentPool {
public:
    RentPool(T* source, Object* parent, int ready = 0) : source(source), parent(parent) {
        for (int i = 0; i < ready; ++i)
            resting.push_back({Make(), true});
    }

    std::function<void(T&)> onMade;
    std::function<void(T&)> onRent;
    std::function<void(T&)> onReturn;

    // Returns a free copy, or makes one; null if none is free and the source was destroyed.
    T* Rent() {
        while (!resting.empty() && !resting.back().item)
            resting.pop_back();
        const Resting next = resting.empty() ? Resting{Make(), true} : resting.back();
        if (!resting.empty())
            resting.pop_back();
        T* item = next.item.Get();
        if (!item)
            return nullptr;
        if (next.isNew && onMade)
            onMade(*item);
        item->Owner()->SetActive(true);
        if (onRent)
            onRent(*item);
        return item;
    }

    void Return(T* item) {
        if (!item || !item->Exists())
            return;
        if (!item->Owner()->IsActiveSelf())
            for (const Resting& other : resting)
                if (other.item == item)
                    return;
        item->Owner()->SetActive(false);
        resting.push_back({item, false});
        if (onReturn)
            onReturn(*item);
    }

private:
    struct Resting {
        Ref<T> item;
        bool isNew;
    };

    T* Make() const { return dynamic_cast<T*>(CopyAsleep(source.Get(), parent.Get())); }

    Ref<T> source;
    Ref<Object> parent;
    std::vector<Resting> resting;
};

}  // namespace engine
