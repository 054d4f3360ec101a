#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Put it beside a layout group. It changes the left and right margins if the device is held sideways.
class LandscapeLayoutChanger : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    int leftOffset = 0, rightOffset = 0;
};

}  // namespace framework
