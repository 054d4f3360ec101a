/*
 * Gives the states of a neutral creep their common frame: it stores the fighter on entry and runs
 * the derived Step once in each update.
 */
#include "game/ai/fighters/FsmNeutralUnitState.h"

#include "engine/objects/Instantiate.h"
#include "game/ai/FsmAgent.h"
#include "game/ai/fighters/NeutralCreepRootState.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

namespace game {

void FsmNeutralUnitState::OnEnter(engine::Object& gameObject) { Unit = gameObject.Get<FightUnit>(); }

engine::Task<> FsmNeutralUnitState::UpdateState(engine::Object& gameObject) {
    // Step may use Unit without a test, because a missing fighter ends the agent instead.
    if (Unit)
        Step();
    else
        engine::Destroy(gameObject.Get<FsmAgent>());
    co_return;
}

// A root state of another class makes this cast throw std::bad_cast.
NeutralCreepRootState& FsmNeutralUnitState::RootState() const {
    return dynamic_cast<NeutralCreepRootState&>(*RootStateAi);
}

MapObject* FsmNeutralUnitState::TryGetTargetUnit() const {
    return Surroundings(*Unit).TryFindClosestEnemyObjectInRadius(
        RootState().StartPosition, NeutralCreepRootState::ReturnDistance(),
        [this](const MapObject& enemy) { return Unit->CheckAttackOtherFightUnit(enemy); });
}

}  // namespace game
