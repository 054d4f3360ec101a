#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// Draws objects that stand lower on the map in front of those that stand higher.
class DepthOrder : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnLateUpdate() override;

    std::vector<engine::Ref<engine::Object>> updatePositionByZ;
    engine::Ref<engine::Object> zOrderPivot;  // the object whose height on the map counts; null: this component's own
    bool isOneUpdateZ = false;                // for objects that never move: sets the depth only once

private:
    bool FindMap();

    engine::Vec3 last;    // the local position for which the pictures' depth was last set
    float heightMap = 0;  // 0: not known yet
};

}  // namespace game
