#pragma once

#include "engine/objects/Component.h"
#include "game/players/PlayerController.h"

namespace game {

// A part of the battle screen. OnBattle is called once, when the battle runs and the part has been switched on. It is
// never called if no player at this device takes part in the battle.
class BattlePart : public engine::Component {
public:
    void OnCreate() override;
    void OnStart() override;

protected:
    virtual void OnBattle() = 0;

    engine::Ref<PlayerController> player;  // the player at this device; null before OnBattle

private:
    void Begin();
};

}  // namespace game
