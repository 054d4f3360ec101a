/*
 * Gives a squad with an idle fighter the first recorded attacker that is less than 30 away from
 * that fighter, which needn't be the nearest one.
 */
#include "game/ai/opponents/army/CpuReturnAttackState.h"

#include <algorithm>
#include <vector>

#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<bool> CpuReturnAttackState::Act() {
    constexpr float near = 30;
    for (const auto& squad : std::vector(Player().Squads())) {
        // One fighter without a target is enough to redirect the whole squad, even if the others
        // are fighting.
        const auto idle =
            std::ranges::find_if(squad->Units, [](const auto& unit) { return unit && !unit->AttackTarget(); });
        if (idle == squad->Units.end())
            continue;
        const engine::Vec2 from = (*idle)->Position();
        for (const engine::Ref<MapObject>& attacker : Player().AttackedTargets().All())
            if (attacker && engine::Distance(attacker->Position(), from) < near) {
                squad->AttackAllUnitsTo(*attacker, false);
                break;
            }
    }
    co_return true;
}

}  // namespace game
