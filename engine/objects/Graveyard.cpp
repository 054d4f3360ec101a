/*
 * Frees destroyed objects and components once their frame has passed and nothing keeps them. A
 * component that was buried by itself is counted in its owner's `looseRemains`. This holds the
 * owner back, since Clear still reaches it through the component.
 */
#include "engine/objects/Graveyard.h"

#include <algorithm>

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
    for (std::size_t i = 0; i < graves.size(); ++i) {  // destructors may bury more, which is added at the end
        // Copied, because a destructor that buries more may make the vector move its elements.
        const Grave grave = graves[i];
        // What was buried in frame 7 stays in Clear(7) and can go in Clear(8) at the earliest.
        if (grave.frame < frame && !(grave.component ? grave.component->IsKept() : IsKept(*grave.object))) {
            if (grave.component)
                --grave.component->Owner()->looseRemains;
            Free(grave);
        } else {
            graves[left++] = grave;
        }
    }
    graves.resize(left);
}

// Looks through the whole tree, so a single kept grandchild holds back everything above it.
bool Graveyard::IsKept(const Object& object) {
    return object.IsKept() || object.looseRemains > 0 ||
           std::ranges::any_of(object.components, [](const Component* component) { return component->IsKept(); }) ||
           std::ranges::any_of(object.children, [](const Object* child) { return IsKept(*child); });
}

void Graveyard::Free(const Grave& grave) {
    delete grave.component;
    delete grave.object;
}

}  // namespace engine
