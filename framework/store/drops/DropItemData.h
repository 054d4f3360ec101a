#pragma once

#include <string>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {
class Camera;
}

namespace framework {

class DropItemData {
public:
    virtual ~DropItemData() = default;

    // Selects the DropItemViewBuilder that creates the pieces and the DropItemReceiver to which they fly.
    std::string DropTag;
    engine::Vec3 GlobalPos;
    engine::Ref<engine::Camera> TargetCamera;  // the camera that shows GlobalPos; null: GlobalPos is on the canvas
    int MinItemsCount = 5;
    int MaxItemsCount = 9;         // the random number of pieces is smaller than this
    float SeparationRadius = 0;    // how far the pieces burst apart; 0: as in DropItemSystemConfiguration
    float PauseBetweenItems = -1;  // in seconds; -1: as in DropItemSystemConfiguration

    int RandomItemsCount() const;
};

}  // namespace framework
