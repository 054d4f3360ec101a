/*
 * Orders the creep home with its attacks paused, then switches it to idle when the walk ends.
 */
#include "game/ai/fighters/NeutralCreepReturnToSpotState.h"

#include "game/ai/StateNames.h"
#include "game/ai/fighters/NeutralCreepRootState.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"

namespace game {

void NeutralCreepReturnToSpotState::Step() {
    const engine::Vec3 home = RootState().StartPosition;
    // The order is not repeated while the creep is already on its way home.
    if (Unit->IsMoving() && engine::Same(Unit->TargetForMove().Position(), home))
        return;
    Unit->PauseAttack = true;
    RootState().Target = {};
    if (!PlayerController::SetTargetForMovable(
            *Unit, {.target = home, .stance = Stance::Obeys, .afterEndMove = [this] { SetIdle(); }}))
        SetIdle();  // there is no path back, so the creep guards this place from now on
}

// Runs as a callback too, and by then the fighter may be gone.
void NeutralCreepReturnToSpotState::SetIdle() {
    if (!Unit)
        return;
    Unit->PauseAttack = false;
    Unit->SetState(StateNames::Idle);
}

}  // namespace game
