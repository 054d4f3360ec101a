/*
 * Connects to onFound of the FindEnemyScreen on the same object and plays that screen's end effect
 * whenever the event is raised.
 */
#include "game/ui/meta/arena/EnemyIsFindMachineState.h"

#include "engine/objects/Object.h"
#include "game/common/PlayParticle.h"
#include "game/ui/meta/arena/FindEnemyScreen.h"

namespace game {

void EnemyIsFindMachineState::OnStart() {
    Owner()->Get<FindEnemyScreen>()->onFound.Connect(this, &EnemyIsFindMachineState::OnStateExit);
}

void EnemyIsFindMachineState::OnStateExit() { Owner()->Get<FindEnemyScreen>()->EndFindEffect()->Play(); }

}  // namespace game
