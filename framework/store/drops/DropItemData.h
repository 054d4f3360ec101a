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
    engine::Ref<engine::Camera> TargetCamera;  // the camera that shows that place; null: it is on the canvas
    int MinItemsCount = 5;                     // the number of pieces is random: at least this many,
    int MaxItemsCount = 9;                     // and fewer than this
    float SeparationRadius = 0;                // 0: the configured one
    float PauseBetweenItems = -1;              // seconds; -1: the configured one

    int RandomItemsCount() const;
};

}  // namespace framework
