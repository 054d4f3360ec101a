#pragma once

#include "engine/objects/Component.h"

namespace game {

// Beside a FindEnemyScreen: a burst of sparks when it stops searching.
class EnemyIsFindMachineState : public engine::Component {
public:
    void OnStart() override;
    void OnStateExit();
};

}  // namespace game
