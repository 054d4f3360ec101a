/*
 * Provides the free functions that copy, make and destroy objects. Copying a component means
 * copying its whole object and returning the matching component, so both cases share one template,
 * and the small overloads above it make the difference. Hooks run when the finished tree is put
 * into the world, so its active state and its place are set before that.
 */
#include "engine/objects/Instantiate.h"

#include <optional>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/objects/Copier.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"

namespace engine {

namespace {

const Object& ObjectOf(const Object& source) { return source; }
const Object& ObjectOf(const Component& source) { return *source.Owner(); }

Object* SameIn(Object* copy, const Object&) { return copy; }
Component* SameIn(Object* copy, const Component& source) { return Copier::SameOn(copy, source); }

template <class T>
T* Copy(const T* source, Object* parent, const std::optional<Vec3>& position = {}, bool asleep = false) {
    if (!source)
        return nullptr;
    const Object& original = ObjectOf(*source);
    Object* copy = Singles::Now().Of<Copier>().Copy(original);
    T* same = SameIn(copy, *source);  // search now, because the hooks that run below may add and remove components
    if (asleep)
        copy->SetActive(false);
    // The source's local place is relative to a parent that the copy won't have. With an unturned,
    // unscaled parent at 10 and the source at 2 below it, the copy must get 12, not 2.
    if (!parent && !position && original.Parent()) {
        copy->SetLocalPosition(original.Position());
        copy->SetLocalTurn(original.Turn());
    }
    World::Get().Put(*copy, parent, position);
    return same;
}

}  // namespace

Object* CopyObject(const Object* source, Object* parent) { return Copy(source, parent); }
Object* CopyObject(const Object* source, Vec3 position, Object* parent) { return Copy(source, parent, position); }

Component* CopyObject(const Component* source, Object* parent) { return Copy(source, parent); }
Component* CopyObject(const Component* source, Vec3 position, Object* parent) { return Copy(source, parent, position); }
// Switched off before it enters the world, the copy gets its OnCreate only when it is first
// switched on.
Component* CopyAsleep(const Component* source, Object* parent) { return Copy(source, parent, {}, true); }

Object* NewObject(std::string name, Object* parent, bool active) {
    Object* object = World::Get().Make(std::move(name));
    if (!active)
        object->SetActive(false);
    World::Get().Put(*object, parent);
    return object;
}

void Destroy(Referable* what, float afterSeconds) {
    if (what)
        World::Get().End(*what, afterSeconds);
}

void DestroyNow(Referable* what) {
    if (what)
        World::Get().EndNow(*what);
}

}  // namespace engine
