#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace game {

// Who stands lower on the map stands in front: gives the pictures of its object a depth by its height on the map.
class DepthOrder : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnLateUpdate() override;

    std::vector<engine::Ref<engine::Object>> updatePositionByZ;
    engine::Ref<engine::Object> zOrderPivot;  // whose height counts; none: its own object
    bool isOneUpdateZ = false;                // it never moves

private:
    bool FindMap();

    float lastHeight = 0;
    float heightMap = 0;  // 0: not known yet
};

}  // namespace game
