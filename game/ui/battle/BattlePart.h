#pragma once

#include "engine/objects/Component.h"
#include "game/players/PlayerController.h"

namespace game {

// Something on the battle screen. It begins with the battle, also while it is hidden; where nobody at this device
// plays, it never does.
class BattlePart : public engine::Component {
public:
    void OnCreate() override;
    void OnStart() override;

protected:
    virtual void OnBattle() = 0;  // once it runs

    engine::Ref<PlayerController> player;  // at this device

private:
    void Begin();
};

}  // namespace game
