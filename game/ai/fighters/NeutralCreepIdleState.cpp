/*
 * Guards the spot where the creep stands and passes an enemy to the attack state through the root
 * state's Target.
 */
#include "game/ai/fighters/NeutralCreepIdleState.h"

#include "game/ai/StateNames.h"
#include "game/ai/fighters/NeutralCreepRootState.h"
#include "game/units/fight/FightUnit.h"

namespace game {

void NeutralCreepIdleState::OnEnter(engine::Object& gameObject) {
    FsmNeutralUnitState::OnEnter(gameObject);
    // Each entry with a fighter resets the guarded place.
    if (Unit)
        RootState().StartPosition = Unit->Position();
}

void NeutralCreepIdleState::Step() {
    MapObject* target = TryGetTargetUnit();
    if (!target)
        return;
    RootState().Target = target;
    Unit->SetState(StateNames::AutoAttack);
}

}  // namespace game
