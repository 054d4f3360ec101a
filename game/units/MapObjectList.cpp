#include "game/units/MapObjectList.h"

#include <algorithm>

#include "game/units/MapObject.h"

namespace game {

bool MapObjectList::Add(MapObject& object) {
    if (std::ranges::find(objects, &object, &engine::Ref<MapObject>::Get) != objects.end())
        return false;
    if (objects.empty())
        objects.reserve(4);  // hardly anybody stays alone
    objects.emplace_back(&object);
    return true;
}

bool MapObjectList::Remove(const MapObject* object) {
    bool found = false;
    std::erase_if(objects, [&](const engine::Ref<MapObject>& each) {
        found |= each && each == object;
        return !each || each == object;
    });
    return found;
}

int MapObjectList::Count() const {
    return static_cast<int>(std::ranges::count_if(objects, &engine::Ref<MapObject>::operator bool));
}

}  // namespace game
