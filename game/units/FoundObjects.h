#pragma once

#include <cstddef>
#include <vector>

namespace game {
class MapObject;

// The map objects that a search by Surroundings has found. Don't keep the list across a co_await. If you hurt the
// objects in it, check Exists() for each: an earlier hit may have destroyed it.
class FoundObjects {
public:
    FoundObjects();
    FoundObjects(FoundObjects&& other) noexcept : list(other.list) { other.list = nullptr; }
    FoundObjects& operator=(FoundObjects&&) = delete;
    ~FoundObjects();

    void Add(MapObject& object) { list->push_back(&object); }
    std::vector<MapObject*>& List() { return *list; }

    bool empty() const { return list->empty(); }
    std::size_t size() const { return list->size(); }
    MapObject* operator[](std::size_t index) const { return (*list)[index]; }
    MapObject* const* begin() const { return list->data(); }
    MapObject* const* end() const { return list->data() + list->size(); }

private:
    std::vector<MapObject*>* list;
};

}  // namespace game
