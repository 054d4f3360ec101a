#pragma once

#include "engine/objects/Component.h"

namespace game {

// Pauses the animated figures below it while a window is open, so that the phone needn't redraw them.
class StandsStill : public engine::Component {
public:
    void OnUpdate() override;

private:
    bool stand = false;
};

}  // namespace game
