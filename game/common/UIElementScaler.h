#pragma once

#include "engine/objects/Component.h"

namespace game {

// Scales its rectangle so that it just covers the parent's, and keeps its proportions.
class UIElementScaler : public engine::Component {
public:
    void OnStart() override;
};

}  // namespace game
