#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

class Component;
class Object;

// Keeps destroyed objects and components until their memory can be freed: not in the same frame, and not while a Keep
// points to them.
class Graveyard {
public:
    ~Graveyard();

    void Bury(Object* object, std::uint64_t frame);  // takes an object with everything below it
    // Takes only a component. Its object's memory isn't freed before the component's.
    void Bury(Component* component, std::uint64_t frame);
    void Clear(std::uint64_t frame);  // frees everything that was buried before this frame and that no Keep holds
    std::size_t Graves() const { return graves.size(); }

private:
    struct Grave {
        Object* object;
        Component* component;
        std::uint64_t frame;
    };

    static bool IsKept(const Object& object);  // true if a Keep holds the object or anything in it
    static void Free(const Grave& grave);

    std::vector<Grave> graves;
};

}  // namespace engine
