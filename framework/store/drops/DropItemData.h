#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Camera;
}

namespace framework {

// What one drop asks for: where it begins, and how many pieces fly.
class DropItemData {
public:
    virtual ~DropItemData() = default;

    std::string DropTag;                       // its kind: who makes such pieces, and who receives them
    engine::Vec3 GlobalPos;                    // in the world,
    engine::Ref<engine::Camera> TargetCamera;  // as this one sees it; none: a place on the canvas
    int MinItemsCount = 5;                     // a random number from this one
    int MaxItemsCount = 9;                     // to just below this one
    float SeparationRadius = 0;                // 0: as configured
    float PauseBetweenItems = -1;              // seconds; -1: as configured

    int RandomItemsCount() const;
};

}  // namespace framework
