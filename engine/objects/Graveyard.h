#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

class Component;
class Object;

// Keeps destroyed objects and components until their memory can be freed: not in the frame in which they were
// destroyed, and not while a Keep points to them or to a part of them.
class Graveyard {
public:
    ~Graveyard();

    void Bury(Object* object, std::uint64_t frame);
    // The component's object is freed after it.
    void Bury(Component* component, std::uint64_t frame);
    void Clear(std::uint64_t frame);
    std::size_t Graves() const { return graves.size(); }

private:
    struct Grave {
        Object* object;
        Component* component;
        std::uint64_t frame;
    };

    static bool IsKept(const Object& object);
    static void Free(const Grave& grave);

    std::vector<Grave> graves;
};

}  // namespace engine
