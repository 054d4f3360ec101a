#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Camera;
class Drawable;
class Object;

class DrawList {
public:
    struct Item {
        std::uint64_t key;  // lower keys are drawn first; equal keys are drawn in the order of the object tree
        const Drawable* drawable;
        Vec2 origin, right, up;
    };

    static DrawList& Get();

    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);

    // The result is in drawing order, and valid until the next call.
    const std::vector<Item>& Seen(const Camera& camera);

    static std::uint64_t KeyOf(const Drawable& drawable, float depth);
    static bool IsBefore(const Object& a, const Object& b);  // the order in the object tree, parents first

private:
    struct Rank {
        std::uint64_t key;
        std::uint32_t item;
    };

    void SortByKey();
    static void SortByTree(std::vector<Item>::iterator first, std::vector<Item>::iterator end);

    std::vector<Drawable*> all;
    std::vector<Item> seen, spare;
    std::vector<Rank> ranks, spareRanks;
};

}  // namespace engine
