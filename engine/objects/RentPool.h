#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Instantiate.h"

namespace engine {

// Copies of a component's object that come and go. Those at rest are inactive.
template <class T>
class RentPool {
public:
    RentPool(T* source, Object* parent, int ready = 0) : source(source), parent(parent) {
        for (int i = 0; i < ready; ++i)
            resting.push_back({Make(), true});
    }

    std::function<void(T&)> onMade;    // before its first time
    std::function<void(T&)> onRent;    // once it is active
    std::function<void(T&)> onReturn;  // once it is inactive

    T* Rent() {  // the last returned, or a new one; none when the source has ended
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

    void Return(T* item) {  // nothing, one that has ended or is at rest already: does nothing
        if (!item || !item->Exists())
            return;
        if (!item->Owner()->IsActiveSelf())  // those at rest are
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
