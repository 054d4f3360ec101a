#pragma once

#include "engine/objects/Component.h"

namespace game {

// Writes into the log how far it is to the first tower. For whoever looks into ranges.
class TestDistance : public engine::Component {
public:
    void OnUpdate() override;
};

}  // namespace game
