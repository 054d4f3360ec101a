#include "game/units/MapObjectList.h"

#include <algorithm>

#include "game/units/MapObject.h"

namespace game {

bool MapObjectList::Add(MapObject& object) {
    if (std::find(objects.begin(), objects.end(), &object) != objects.end())
        return false;
    if (objects.size() == objects.capacity()) {
        std::erase(objects, nullptr);
        objects.reserve(2 * objects.size() + 1);
    }
    objects.emplace_back(&object);
    return true;
}

bool MapObjectList::Remove(const MapObject* object) {
    const auto found = object ? std::find(objects.begin(), objects.end(), object) : objects.end();
    if (found == objects.end())
        return false;
    *found = {};  // Add closes the gap when the list is full: moving all later objects now would take longer
    return true;
}

int MapObjectList::Count() const {
    return static_cast<int>(std::ranges::count_if(objects, &engine::Ref<MapObject>::operator bool));
}

}  // namespace game
