#pragma once

#include <vector>

#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {
class MapController;

// A pool of empty objects, for code that needs an object as its target but has only a place. If such an object is
// returned, it is switched off with its children.
class PoolTarget {
public:
    explicit PoolTarget(const MapController& map);

    engine::Object* Rent();  // returns an object without rotation, whatever its last user did
    void Return(engine::Object* target);

private:
    engine::Ref<engine::Object> targetPoints;  // the parent of all objects of the pool
    std::vector<engine::Ref<engine::Object>> resting;
};

}  // namespace game
