#pragma once

#include "engine/objects/Component.h"

namespace game {

// A tap on the ground near one of the player's fighters selects that fighter, unless other units are selected or a card
// is chosen.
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
