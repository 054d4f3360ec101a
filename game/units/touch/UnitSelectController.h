#pragma once

#include "engine/objects/Component.h"

namespace game {

// While no unit is selected, a tap on the ground near one of the player's fighters counts as a tap on that fighter.
class UnitSelectController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void OnMapTap();

    float radius = 2.2f;
    bool isPlacing = false;  // this tap places a building or unit, and selects nobody
};

}  // namespace game
