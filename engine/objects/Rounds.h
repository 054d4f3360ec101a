#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {

// The components that one hook visits each frame, in the order in which they were enabled.
class Rounds {
public:
    using Hook = void (Component::*)();
    using Place = std::uint32_t Component::*;  // where a component remembers its place here, from 1 on

    Rounds(Place place, Hook hook, const char* name) : place(place), hook(hook), name(name) {}

    void Join(Component& component);
    void Leave(Component& component);
    void Run();  // those who join meanwhile come next time; who ends before its start never comes

private:
    void CloseGaps();

    const Place place;
    const Hook hook;
    const char* const name;
    std::vector<Component*> members;
    std::size_t gaps = 0;
};

// Runs a hook. An exception ends here: it is reported, and the game goes on.
void CallHook(Component& component, Rounds::Hook hook, const char* name);

}  // namespace engine
