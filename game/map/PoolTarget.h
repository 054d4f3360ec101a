#pragma once

#include <vector>

#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {
class MapController;

// Marks on the map that come and go, for whoever needs an object where there is only a place. What stands on one goes
// with it.
class PoolTarget {
public:
    explicit PoolTarget(const MapController& map);

    engine::Object* Rent();  // turned as the map is, however it was left
    void Return(engine::Object* target);

private:
    engine::Ref<engine::Object> targetPoints;  // above them all
    std::vector<engine::Ref<engine::Object>> resting;
};

}  // namespace game
