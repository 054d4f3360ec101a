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
    T* FirstMapObject() const {  // none when the first is no T
        return dynamic_cast<T*>(FirstMapObject());
    }

    std::string Name;                    // "Castle", "FightUnit"
    std::vector<MapObject*> MapObjects;  // who ends leaves at once
};

// All that a player has on the map. Do not hurt anybody while you walk through it: who dies leaves it.
class PlayerObjects {
public:
    void Add(MapObject& object);
    void Remove(MapObject& object);

    const std::vector<NameAndMapObject>& Kinds() const { return kinds; }  // in the order of their first object
    const NameAndMapObject* Find(std::string_view name) const;
    MapObject* FindBySpawnId(int spawnId) const;
    int CountById(int idInConfig) const;
    const ObjectGrid& Grid() const { return grid; }
    ObjectGrid& Grid() { return grid; }

private:
    std::vector<NameAndMapObject> kinds;
    ObjectGrid grid;
    std::uint32_t added = 0;  // so many ever: the later, the higher in the order
};

}  // namespace game
