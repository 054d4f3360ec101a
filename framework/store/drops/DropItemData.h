#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Camera;
}

namespace framework {

// Describes one drop: where it starts, and how many pieces fly.
class DropItemData {
public:
    virtual ~DropItemData() = default;

    // Selects the DropItemViewBuilder that creates the pieces and the DropItemReceiver to which they fly.
    std::string DropTag;
    engine::Vec3 GlobalPos;                    // where the drop starts, in the world
    engine::Ref<engine::Camera> TargetCamera;  // the camera that shows the start; null: the start is on the canvas
    int MinItemsCount = 5;                     // the least number of pieces; how many there are is random
    int MaxItemsCount = 9;                     // there are always fewer pieces than this
    float SeparationRadius = 0;                // how far the pieces burst apart; 0: as configured
    float PauseBetweenItems = -1;              // in seconds; -1: as configured

    int RandomItemsCount() const;
};

}  // namespace framework
