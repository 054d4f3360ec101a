#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace game {
class MapObject;

// Where a player's objects are, by cells of the map, so that a search looks only at those near it.
// It finds what a walk through all of them would find, in the same order.
class ObjectGrid {
public:
    void Add(MapObject& object, std::uint64_t order);  // order: of the walk
    void Remove(const MapObject& object);
    void Jumped() { isStale = true; }  // somebody has moved farther than one walks in a frame

    void Collect(engine::Vec2 center, float radius, std::vector<MapObject*>& found) const;  // strictly nearer; appends

private:
    struct Entry {
        std::uint64_t order;
        MapObject* object;  // none: it has left
        engine::Vec2 at;    // as the frame's first search found it
        int next;           // in the same cell
    };

    void Refresh() const;  // once a frame, when first asked

    mutable std::vector<Entry> entries;       // by their order
    mutable std::vector<int> first;           // of each cell
    mutable std::vector<std::uint64_t> near;  // one bit for each entry, while they are collected
    mutable std::uint64_t frame = 0;
    mutable bool isStale = true;
};

}  // namespace game
