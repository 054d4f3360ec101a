#pragma once

#include <cstddef>
#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapObject;

// Map objects in the order in which they were added, each once. Those that have ended count no more.
class MapObjectList {
public:
    explicit MapObjectList(std::size_t room = 0) { objects.reserve(room); }  // for so many at first
    bool Add(MapObject& object);                                             // false: it is there already
    bool Remove(const MapObject* object);                                    // false: it was not there
    void Clear() { objects.clear(); }
    int Count() const;
    bool IsEmpty() const { return Count() == 0; }

    const std::vector<engine::Ref<MapObject>>& All() const {
        return objects;
    }  // with gaps: some have ended, or were removed

private:
    std::vector<engine::Ref<MapObject>> objects;
};

}  // namespace game
