#include "game/players/PlayerObjects.h"

#include <algorithm>

#include "game/units/MapObject.h"

namespace game {

void PlayerObjects::Add(MapObject& object) {
    auto kind = std::ranges::find(kinds, object.KindName(), &NameAndMapObject::Name);
    if (kind == kinds.end())
        kind = kinds.insert(kind, {std::string(object.KindName()), {}});
    kind->MapObjects.push_back(&object);
    grid.Add(object, static_cast<std::uint64_t>(kind - kinds.begin()) << 32 | added++);
}

void PlayerObjects::Remove(MapObject& object) {
    if (const auto kind = std::ranges::find(kinds, object.KindName(), &NameAndMapObject::Name); kind != kinds.end())
        std::erase(kind->MapObjects, &object);
    grid.Remove(object);
}

const NameAndMapObject* PlayerObjects::Find(std::string_view name) const {
    const auto found = std::ranges::find(kinds, name, &NameAndMapObject::Name);
    return found == kinds.end() ? nullptr : &*found;
}

MapObject* PlayerObjects::FindBySpawnId(int spawnId) const {
    for (const NameAndMapObject& kind : kinds)
        if (const auto found = std::ranges::find(kind.MapObjects, spawnId, &MapObject::spawnId);
            found != kind.MapObjects.end())
            return *found;
    return nullptr;
}

int PlayerObjects::CountById(int idInConfig) const {
    std::ptrdiff_t count = 0;
    for (const NameAndMapObject& kind : kinds)
        count += std::ranges::count(kind.MapObjects, idInConfig, &MapObject::idInConfig);
    return static_cast<int>(count);
}

}  // namespace game
