#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Put it beside a Button and its picture: while the button is disabled, touches pass through to what lies behind it.
class ButtonRaycastTargetSwitcher : public engine::Component {
public:
    void OnUpdate() override;
};

}  // namespace framework
