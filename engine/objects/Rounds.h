#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/objects/Component.h"

namespace engine {

// The components whose OnUpdate or OnLateUpdate runs each frame, in the order in which they were switched on.
class Rounds {
public:
    using Hook = void (Component::*)();
    using Place = std::uint32_t Component::*;

    Rounds(Place place, Hook hook, const char* name) : place(place), hook(hook), name(name) {}

    void Join(Component& component);
    void Leave(Component& component);
    // Components that join during the run wait for the next run; components that leave before their turn are left out.
    void Run();

private:
    void CloseGaps();

    const Place place;
    const Hook hook;
    const char* const name;
    std::vector<Component*> members;
    std::size_t gaps = 0;
};

// An exception in the hook is reported, and the game goes on.
void CallHook(Component& component, Rounds::Hook hook, const char* name);

}  // namespace engine
