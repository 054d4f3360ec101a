#pragma once

#include "engine/objects/Component.h"

namespace game {

// For developers: logs the distance to the first tower.
class TestDistance : public engine::Component {
public:
    void OnUpdate() override;
};

}  // namespace game
