#pragma once

#include "engine/objects/Component.h"

namespace game {

// Put it beside a FindEnemyScreen: shows a burst of sparks when an opponent is found.
class EnemyIsFindMachineState : public engine::Component {
public:
    void OnStart() override;
    void OnStateExit();
};

}  // namespace game
