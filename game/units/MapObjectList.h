#pragma once

#include <cstddef>
#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapObject;

// Map objects in the order in which they were added, each only once. Destroyed objects don't count.
class MapObjectList {
public:
    explicit MapObjectList(std::size_t room = 0) { objects.reserve(room); }
    bool Add(MapObject& object);
    bool Remove(const MapObject* object);
    void Clear() { objects.clear(); }
    int Count() const;
    bool IsEmpty() const { return Count() == 0; }

    // May contain null references: objects that were removed or destroyed.
    const std::vector<engine::Ref<MapObject>>& All() const { return objects; }

private:
    std::vector<engine::Ref<MapObject>> objects;
};

}  // namespace game
