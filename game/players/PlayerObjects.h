#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "game/players/ObjectGrid.h"

namespace game {
class MapObject;

// A player's objects of one kind, in the order in which they were spawned.
class NameAndMapObject {
public:
    MapObject* FirstMapObject() const { return MapObjects.empty() ? nullptr : MapObjects.front(); }
    template <class T>
    T* FirstMapObject() const {
        return dynamic_cast<T*>(FirstMapObject());
    }

    std::string Name;  // the kind, such as "Castle" or "FightUnit"
    std::vector<MapObject*> MapObjects;
};

// A player's objects on the map. Don't damage anything while you loop over them: an object that dies is removed from
// the list.
class PlayerObjects {
public:
    void Add(MapObject& object);
    void Remove(MapObject& object);

    // Ordered by when the first object of each kind appeared.
    const std::vector<NameAndMapObject>& Kinds() const { return kinds; }
    const NameAndMapObject* Find(std::string_view name) const;
    MapObject* FindBySpawnId(int spawnId) const;
    int CountById(int idInConfig) const;
    const ObjectGrid& Grid() const { return grid; }
    ObjectGrid& Grid() { return grid; }

private:
    std::vector<NameAndMapObject> kinds;
    ObjectGrid grid;
    std::uint32_t added = 0;  // how many objects were ever added; within a kind, the grid sorts by it
};

}  // namespace game
