#pragma once

#include "engine/objects/Component.h"

namespace game {
class HighLightNotWalkableMsg;

// Shows where nobody can walk, while something is placed. Its object is what is seen.
class NotWalkableZone : public engine::Component {
public:
    void OnStart() override;

private:
    void OnHighlight(const HighLightNotWalkableMsg& message);
};

}  // namespace game
