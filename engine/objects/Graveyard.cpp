#include "engine/objects/Graveyard.h"

#include "engine/objects/Component.h"
#include "engine/objects/Object.h"

namespace engine {

Graveyard::~Graveyard() {
    for (const Grave& grave : graves)
        Free(grave);
}

void Graveyard::Bury(Object* object, std::uint64_t frame) { graves.push_back({object, nullptr, frame}); }

void Graveyard::Bury(Component* component, std::uint64_t frame) {
    ++component->Owner()->looseRemains;
    graves.push_back({nullptr, component, frame});
}

void Graveyard::Clear(std::uint64_t frame) {
    std::size_t left = 0;
    for (std::size_t i = 0; i < graves.size(); ++i) {  // what a destructor ends is buried behind
        Grave grave = graves[i];
        if (grave.frame < frame && CanGo(grave)) {
            if (grave.component)
                --grave.component->Owner()->looseRemains;
            Free(grave);
        } else {
            graves[left++] = grave;
        }
    }
    graves.resize(left);
}

const Referable* Graveyard::FindKept(const Object& object) {
    if (object.IsKept() || object.looseRemains > 0)
        return &object;
    for (const Component* component : object.components)
        if (component->IsKept())
            return component;
    for (const Object* child : object.children)
        if (const Referable* kept = FindKept(*child))
            return kept;
    return nullptr;
}

bool Graveyard::CanGo(Grave& grave) {
    if (grave.component)
        return !grave.component->IsKept();
    return !FindKept(*grave.object);
}

void Graveyard::Free(const Grave& grave) {
    delete grave.component;
    delete grave.object;
}

}  // namespace engine
