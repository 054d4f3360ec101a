#pragma once

#include "engine/objects/Component.h"

namespace framework {

// Beside a Button and its picture: while it cannot be used, touches go on to what lies behind it.
class ButtonRaycastTargetSwitcher : public engine::Component {
public:
    void OnUpdate() override;
};

}  // namespace framework
