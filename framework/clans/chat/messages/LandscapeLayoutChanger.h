#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Beside a layout group: other distances to the sides where the device is held sideways.
class LandscapeLayoutChanger : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    int leftOffset = 0, rightOffset = 0;
};

}  // namespace framework
