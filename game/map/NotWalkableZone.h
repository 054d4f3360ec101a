#pragma once

#include "engine/objects/Component.h"

namespace game {
class HighLightNotWalkableMsg;

// Shows the ground on which nobody can walk while the player places something.
class NotWalkableZone : public engine::Component {
public:
    void OnStart() override;

private:
    void OnHighlight(const HighLightNotWalkableMsg& message);
};

}  // namespace game
