#include "engine/objects/Instantiate.h"

#include <utility>

#include "engine/base/Singles.h"
#include "engine/objects/Copier.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"

namespace engine {

Object* CopyObject(const Object* source, Object* parent) {
    if (!source)
        return nullptr;
    Object* copy = Singles::Now().Of<Copier>().Copy(*source);
    if (!parent && source->Parent()) {
        copy->SetLocalPosition(source->Position());
        copy->SetLocalTurn(source->Turn());
    }
    World::Get().Put(*copy, parent);
    return copy;
}

Object* CopyObject(const Object* source, Vec3 position, Object* parent) {
    if (!source)
        return nullptr;
    Object* copy = Singles::Now().Of<Copier>().Copy(*source);
    World::Get().Put(*copy, parent, position);
    return copy;
}

Component* CopyObject(const Component* source, Object* parent) {
    return source ? Copier::SameOn(CopyObject(source->Owner(), parent), *source) : nullptr;
}

Component* CopyObject(const Component* source, Vec3 position, Object* parent) {
    return source ? Copier::SameOn(CopyObject(source->Owner(), position, parent), *source) : nullptr;
}

Component* CopyAsleep(const Component* source, Object* parent) {
    if (!source)
        return nullptr;
    Object* copy = Singles::Now().Of<Copier>().Copy(*source->Owner());
    copy->SetActive(false);
    World::Get().Put(*copy, parent);
    return Copier::SameOn(copy, *source);
}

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
