#pragma once

#include "engine/objects/Component.h"

namespace game {

// A tap on the ground close to one of the player's fighters is meant for him, while nobody is selected.
class UnitSelectController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void OnMapTap();

    float radius = 2.2f;
    bool isPlacing = false;  // the tap puts there what its player has in his hand
};

}  // namespace game
