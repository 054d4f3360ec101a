/*
 * Makes a deep copy of an object tree in two passes. CopyTree first builds the twin objects and
 * components, and then Copy carries the described values of each component over by way of the
 * tape. The second pass can't be merged into the first, since a reference may point to a part of
 * the tree that comes later. While both run, the `copy` field of each source object names its
 * twin, and CopyOf translates references with it.
 */
#include "engine/objects/Copier.h"

#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"

namespace engine {

Object* Copier::Copy(const Object& source) {
    pairs.clear();
    copied.clear();
    // Clears the marks even if a Describe throws. A mark left behind would make a later copy
    // redirect its references into this one.
    const struct Guard {
        std::vector<Object*>& copied;
        ~Guard() {
            for (Object* object : copied)
                object->copy = nullptr;
        }
    } guard{copied};
    std::unique_ptr<Object> copy(CopyTree(source));
    copy->origin = source.SharedOrigin();
    for (const Pair& pair : pairs) {
        tape.Clear();
        CopyRecorder recorder(tape);
        pair.source->Describe(recorder);
        CopyPlayer player(tape);
        pair.copy->Describe(player);
    }
    return copy.release();
}

Object* Copier::CopyTree(const Object& source) {
    Object* copy = World::Get().Make(source.name);
    copy->tag = source.tag;
    copy->layer = source.layer;
    if (source.origin && source.parent)
        copy->origin = source.SharedOrigin();
    copy->position = source.position;
    copy->turn = source.turn;
    copy->SetLocalScale(source.scale);
    copy->activeSelf = source.activeSelf;

    auto& original = const_cast<Object&>(source);
    original.copy = copy;
    copied.push_back(&original);
    copy->components.reserve(source.components.size());
    for (Component* component : source.components) {
        if (component->doomed)
            continue;
        const Classes::Info& info = *component->info;
        std::unique_ptr<Component> twin(static_cast<Component*>(info.make()));
        twin->enabled = component->enabled;
        pairs.push_back({component, twin.get()});
        copy->Attach(std::move(twin), info);
    }
    copy->children.reserve(source.children.size());
    for (const Object* child : source.children) {
        if (child->doomed)
            continue;
        CopyTree(*child)->Join(copy, nullptr);
    }
    return copy;
}

Referable* Copier::CopyOf(Referable* target) {
    if (!target)
        return nullptr;
    if (auto* object = dynamic_cast<Object*>(target))
        return object->copy ? object->copy : object;
    auto* component = dynamic_cast<Component*>(target);
    if (!component || !component->owner->copy)
        return target;
    return SameOn(component->owner->copy, *component);
}

Component* Copier::SameOn(const Object* copy, const Component& component) {
    std::size_t place = 0;
    for (const Component* other : component.owner->components) {
        if (other == &component)
            return copy && !component.doomed ? copy->components[place] : nullptr;
        // Doomed components have no twin, so they don't count. With A, a doomed B and C on the
        // source, C is found at place 1 of the copy.
        place += !other->doomed;
    }
    return nullptr;
}

}  // namespace engine
