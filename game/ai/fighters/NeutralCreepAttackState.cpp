/*
 * Keeps a creep on its target and sends it back if it strays too far or no enemy is left near its
 * place.
 */
#include "game/ai/fighters/NeutralCreepAttackState.h"

#include "engine/core/Clock.h"
#include "game/ai/StateNames.h"
#include "game/ai/fighters/NeutralCreepRootState.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

constexpr float betweenChoices = 1;  // seconds

}  // namespace

void NeutralCreepAttackState::OnEnter(engine::Object& gameObject) {
    FsmNeutralUnitState::OnEnter(gameObject);
    timeCheckAttack = 0;
}

void NeutralCreepAttackState::Step() {
    const float away = engine::Distance3(Unit->Position(), RootState().StartPosition);
    if (away >= NeutralCreepRootState::ReturnDistance() || !ChooseTarget())
        Return();
    else if (Unit->AttackTarget() != RootState().Target.Get())
        Unit->AttackTo(*RootState().Target, false);
}

// Keeps a living target for about a second before it searches again. With a Delta of 0.25, four
// calls after a search keep the target and the fifth searches. An empty Target skips the wait.
bool NeutralCreepAttackState::ChooseTarget() {
    if (timeCheckAttack < betweenChoices && RootState().Target) {
        timeCheckAttack += engine::Clock::Get().Delta();
        return true;
    }
    timeCheckAttack = 0;
    RootState().Target = TryGetTargetUnit();
    return bool(RootState().Target);
}

void NeutralCreepAttackState::Return() {
    RootState().Target = {};
    Unit->RemoveFromAttackTargetList();
    Unit->SetState(StateNames::Return);
}

}  // namespace game
