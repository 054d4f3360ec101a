/*
 * Answers an attack on a building by redirecting fighters to its position.
 */
#include "game/ai/bots/army/PvpDefenceMainState.h"

#include <vector>

#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"

namespace game {

engine::Task<> PvpDefenceMainState::Act() {
    const std::vector<FightUnit*> defenders = Player().DefenceUnits.Present();
    for (FightUnit* unit : defenders)
        Player().SetTargetForMovable(
            *unit,
            {.target = Player().LastAttackedPosBuilding, .minDistance = 1, .purpose = MoveOrder::Purpose::Defend});
    // Attackers go without the Defend purpose.
    if (defenders.empty())
        for (FightUnit* unit : Player().AttackedUnits.Present())
            Player().SetTargetForMovable(*unit, {.target = Player().LastAttackedPosBuilding, .minDistance = 1});
    // Has to come after the orders, which read this position. Clearing it makes IsBuildingAttacked
    // false until another hit is recorded.
    Player().LastAttackedPosBuilding = {};
    co_return;
}

}  // namespace game
