#include "game/units/FoundObjects.h"

#include <memory>

#include "engine/base/Singles.h"

namespace game {

namespace {

class Lists {
public:
    std::vector<std::unique_ptr<std::vector<MapObject*>>> free;
};

Lists& Pool() { return engine::Singles::Now().Of<Lists>(); }

}  // namespace

FoundObjects::FoundObjects() {
    Lists& pool = Pool();
    if (pool.free.empty()) {
        list = new std::vector<MapObject*>();
        return;
    }
    list = pool.free.back().release();
    pool.free.pop_back();
}

FoundObjects::~FoundObjects() {
    if (!list)
        return;
    list->clear();
    Pool().free.emplace_back(list);
}

}  // namespace game
