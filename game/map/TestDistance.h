#pragma once

#include "engine/objects/Component.h"

namespace game {

// For developers: logs the distance from its object to the first tower in the scene.
class TestDistance : public engine::Component {
public:
    void OnUpdate() override;
};

}  // namespace game
