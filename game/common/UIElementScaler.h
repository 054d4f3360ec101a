#pragma once

#include "engine/objects/Component.h"

namespace game {

// Enlarges its rectangle until it covers the parent's, and keeps its proportions.
class UIElementScaler : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace game
