#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

class Component;
class Object;

// What has ended, until nobody can touch its memory any more: it outlasts the frame, and every Keep.
class Graveyard {
public:
    ~Graveyard();

    void Bury(Object* object, std::uint64_t frame);        // with all below it
    void Bury(Component* component, std::uint64_t frame);  // alone; its object's memory lasts as long
    void Clear(std::uint64_t frame);                       // frees what was buried before this frame and is not kept
    std::size_t Graves() const { return graves.size(); }

private:
    struct Grave {
        Object* object;
        Component* component;
        std::uint64_t frame;
    };

    static bool IsKept(const Object& object);  // it, or anything in it
    static void Free(const Grave& grave);

    std::vector<Grave> graves;
};

}  // namespace engine
