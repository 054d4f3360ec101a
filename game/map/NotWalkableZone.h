#pragma once

#include "engine/objects/Component.h"

namespace game {
class HighLightNotWalkableMsg;

// While the player places something, shows the ground on which nobody can walk.
class NotWalkableZone : public engine::Component {
public:
    void OnStart() override;

private:
    void OnHighlight(const HighLightNotWalkableMsg& message);
};

}  // namespace game
