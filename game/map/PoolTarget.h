#pragma once

#include <vector>

#include "engine/base/Referable.h"

namespace engine {
class Object;
}

namespace game {
class MapController;

// A pool of empty objects that can serve as targets. Not used.
class PoolTarget {
public:
    explicit PoolTarget(const MapController& map);

    engine::Object* Rent();
    void Return(engine::Object* target);

private:
    engine::Ref<engine::Object> targetPoints;
    std::vector<engine::Ref<engine::Object>> resting;
};

}  // namespace game
