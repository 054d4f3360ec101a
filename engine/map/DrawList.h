#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Camera;
class Drawable;
class Object;

// What can be seen in the world, and in which order a camera draws it.
class DrawList {
public:
    struct Item {
        std::uint64_t key;  // smaller is drawn first; equal ones follow the tree
        const Drawable* drawable;
        Vec2 origin, right, up;  // of its object's own units in the world
    };

    static DrawList& Get();

    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);

    // What lies in a camera's sight, in drawing order. Stays valid until the next call.
    const std::vector<Item>& Seen(const Camera& camera);

    static std::uint64_t KeyOf(const Drawable& drawable, float depth);
    static bool IsBefore(const Object& a, const Object& b);  // in the tree, parents first

private:
    struct Rank {
        std::uint64_t key;
        std::uint32_t item;  // of `seen`
    };

    void SortByKey();
    static void SortByTree(std::vector<Item>::iterator first, std::vector<Item>::iterator end);

    std::vector<Drawable*> all;
    std::vector<Item> seen, spare;
    std::vector<Rank> ranks, spareRanks;
};

}  // namespace engine
