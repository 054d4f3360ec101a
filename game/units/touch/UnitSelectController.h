#pragma once

#include "engine/objects/Component.h"

namespace game {

// While no unit is selected and the player places nothing, a tap on the ground near one of his fighters counts as a tap
// on that fighter.
class UnitSelectController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void OnMapTap();

    float radius = 2.2f;
    bool isPlacing = false;  // true: the player is placing something, so this tap selects nobody
};

}  // namespace game
