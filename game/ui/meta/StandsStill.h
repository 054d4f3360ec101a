#pragma once

#include "engine/objects/Component.h"

namespace game {

// The figures below rest while a window lies over the castle: nobody looks at them, and the phone need not draw them
// anew.
class StandsStill : public engine::Component {
public:
    void OnUpdate() override;

private:
    bool stand = false;
};

}  // namespace game
