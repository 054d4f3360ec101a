#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"

namespace game {
class MapObject;

// Sorts a player's objects by cells of the map, so that a search only looks at nearby ones. It finds the same objects
// in the same order as a loop over all of them.
class ObjectGrid {
public:
    void Add(MapObject& object, std::uint64_t order);  // searches return objects by ascending order
    void Remove(const MapObject& object);
    void NoteJump() { isStale = true; }  // call it when an object has moved farther than it could walk in a frame

    void Collect(engine::Vec2 center, float radius, std::vector<MapObject*>& found) const;

private:
    struct Entry {
        std::uint64_t order;
        MapObject* object;  // null: the object was removed
        engine::Vec2 at;    // its position at the last Refresh
        int next;
    };

    void Refresh() const;  // runs at a frame's first search, and after objects were added or have jumped

    mutable std::vector<Entry> entries;
    mutable std::vector<int> first;           // index of each cell's first entry
    mutable std::vector<std::uint64_t> near;  // one bit per entry, used while a search collects its results
    mutable std::uint64_t frame = 0;
    mutable bool isStale = true;
};

}  // namespace game
