#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Camera;
class Drawable;
class Object;

// Everything visible in the world, and the order in which cameras draw it.
class DrawList {
public:
    struct Item {
        std::uint64_t key;  // lower keys are drawn first; equal keys are drawn in the order of the object tree
        const Drawable* drawable;
        Vec2 origin, right, up;  // the object's origin and axes in the world
    };

    static DrawList& Get();

    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);

    // Returns what the camera sees, in drawing order. The result is valid until the next call.
    const std::vector<Item>& Seen(const Camera& camera);

    static std::uint64_t KeyOf(const Drawable& drawable, float depth);
    static bool IsBefore(const Object& a, const Object& b);  // the order in the object tree, parents first

private:
    struct Rank {
        std::uint64_t key;
        std::uint32_t item;  // index in `seen`
    };

    void SortByKey();
    static void SortByTree(std::vector<Item>::iterator first, std::vector<Item>::iterator end);

    std::vector<Drawable*> all;
    std::vector<Item> seen, spare;
    std::vector<Rank> ranks, spareRanks;
};

}  // namespace engine
