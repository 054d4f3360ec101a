/*
 * Once the fighter is initialized, checks it every second and orders its squad to attack Target
 * again if it stands without a saved target.
 */
#include "game/units/fight/AlwaysMoveToAttackTarget.h"

#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "game/units/fight/FightUnit.h"

namespace game {

void AlwaysMoveToAttackTarget::OnStart() { Start(MoveAgain()); }

engine::Task<> AlwaysMoveToAttackTarget::MoveAgain() {
    const engine::Ref<FightUnit> unit = Owner()->Get<FightUnit>();
    co_await engine::Until([&unit] { return !unit || unit->Initialized(); });
    // Both references are tested after each wait, since either object can vanish meanwhile.
    while (unit && Target) {
        if (!unit->IsMoving() && !unit->SaveAttackTarget() && !IsPause && !unit->PauseMove)
            unit->AttackTargetMapObject(*Target);
        co_await engine::Seconds(1);
    }
}

}  // namespace game
