#pragma once

#include <vector>

#include "engine/base/Referable.h"

namespace game {
class MapObject;

// Map objects in the order in which they came, each once. Those that have ended count no more.
class MapObjectList {
public:
    bool Add(MapObject& object);           // false: it is there already
    bool Remove(const MapObject* object);  // and those that have ended
    void Clear() { objects.clear(); }
    int Count() const;
    bool IsEmpty() const { return Count() == 0; }

    const std::vector<engine::Ref<MapObject>>& All() const { return objects; }  // some may have ended

private:
    std::vector<engine::Ref<MapObject>> objects;
};

}  // namespace game
