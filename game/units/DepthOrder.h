#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace game {

// What stands lower on the map stands in front: gives the pictures of its object a depth by its height on the map.
class DepthOrder : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override;
    void OnLateUpdate() override;

    std::vector<engine::Ref<engine::Object>> updatePositionByZ;
    engine::Ref<engine::Object> zOrderPivot;  // its height counts; none: that of the own object
    bool isOneUpdateZ = false;                // it never moves

private:
    bool FindMap();

    engine::Vec3 last;    // where it stood
    float heightMap = 0;  // 0: not known yet
};

}  // namespace game
