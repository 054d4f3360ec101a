#pragma once

#include "foundation/ComponentBehaviourPool.h"

namespace foundation {

class IPoolActivityItem {
public:
    virtual void Activate() = 0;    // called after the pool has switched on the component's object
    virtual void Deactivate() = 0;  // called after the pool has switched off the component's object

protected:
    ~IPoolActivityItem() = default;
};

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
