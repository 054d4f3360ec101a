#pragma once

#include <string>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "foundation/Pool.h"

namespace foundation {

// A pool of components, each with its own object. Free ones are kept below a root object and are inactive.
template <class T>
class ComponentBehaviourPool : public Pool<engine::Ref<T>> {
public:
    // If the source's object is active, it is switched off for a moment. If there is no root, the pool creates one.
    ComponentBehaviourPool(T& source, int count, engine::Object* root = nullptr) {
        const std::string type(engine::Classes::Get().NameOf<engine::Component>(source));
        this->root = root ? root : engine::NewObject("~" + type + "_pool");
        this->root->SetLocalPosition({});

        engine::Object& original = *source.Owner();
        const bool wasActive = original.IsActiveSelf();
        // Inactive, so that the prototype never becomes active, and its copies only when they are taken.
        original.SetActive(false);
        prototype = engine::Instantiate(&source, this->root.Get());
        original.SetActive(wasActive);
        prototype->Owner()->name = "~" + type + "_proto_" + std::to_string(prototype->Owner()->Id());
        this->Prepare(count);
    }
    ~ComponentBehaviourPool() override { ComponentBehaviourPool::Dispose(); }

    engine::Ref<T> TakeItem(engine::Object* parent = nullptr) override {
        const engine::Ref<T> item = Pool<engine::Ref<T>>::TakeItem();
        if (parent)
            item->Owner()->SetParent(parent, engine::Place::World);
        item->Owner()->SetActive(true);
        return item;
    }

    void Dispose() override {
        if (this->Disposed())
            return;
        for (const engine::Ref<T>& item : this->items)
            if (item)
                engine::Destroy(item->Owner());
        if (prototype)
            engine::Destroy(prototype->Owner());
        Pool<engine::Ref<T>>::Dispose();
    }

protected:
    engine::Ref<T> CreateItem() override { return engine::Instantiate(prototype.Get(), root.Get()); }
    void DisableItem(engine::Ref<T>& item) override {
        if (item->Owner()->Parent() != root.Get())
            item->Owner()->SetParent(root.Get(), engine::Place::Local);
        item->Owner()->SetActive(false);
    }

private:
    engine::Ref<engine::Object> root;
    engine::Ref<T> prototype;
};

}  // namespace foundation
