/*
 * Turns all squads against one random attacker, or ends at once if there is none.
 */
#include "game/ai/opponents/army/CpuDefenceState.h"

#include <vector>

#include "game/common/RandomExtension.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<bool> CpuDefenceState::Act() {
    // A recorded attacker counts only if it is a fighter that still has a target, so one that has
    // stopped fighting isn't chased.
    std::vector<MapObject*> attackers;
    for (const engine::Ref<MapObject>& attacker : Player().AttackedTargets().All())
        if (const auto* fighter = dynamic_cast<FightUnit*>(attacker.Get()); fighter && fighter->AttackTarget())
            attackers.push_back(attacker.Get());
    if (MapObject* attacker = AnyOf(attackers))
        for (const auto& squad : std::vector(Player().Squads()))
            squad->AttackAllUnitsTo(*attacker, false);
    co_return true;
}

}  // namespace game
