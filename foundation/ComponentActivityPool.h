#pragma once

#include "foundation/ComponentBehaviourPool.h"

namespace foundation {

class IPoolActivityItem {
public:
    virtual void Activate() = 0;    // it was taken, and is switched on
    virtual void Deactivate() = 0;  // it was put back, and is switched off

protected:
    ~IPoolActivityItem() = default;
};

// A pool of components that want to know when they are taken and put back.
template <class T>
class ComponentActivityPool : public ComponentBehaviourPool<T> {
public:
    using ComponentBehaviourPool<T>::ComponentBehaviourPool;

    engine::Ref<T> TakeItem(engine::Object* parent = nullptr) override {
        const engine::Ref<T> item = ComponentBehaviourPool<T>::TakeItem(parent);
        static_cast<IPoolActivityItem&>(*item).Activate();
        return item;
    }

protected:
    void DisableItem(engine::Ref<T>& item) override {
        ComponentBehaviourPool<T>::DisableItem(item);
        static_cast<IPoolActivityItem&>(*item).Deactivate();
    }
};

}  // namespace foundation
