#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Put it beside a layout group. It changes the left and right margins, except in upright games.
class LandscapeLayoutChanger : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

private:
    int leftOffset = 0, rightOffset = 0;
};

}  // namespace framework
