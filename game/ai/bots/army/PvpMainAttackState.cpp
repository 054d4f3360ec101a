/*
 * Chooses between raiding a discovered building and attacking the castle.
 */
#include "game/ai/bots/army/PvpMainAttackState.h"

#include <utility>

#include "game/common/GameMessages.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<> PvpMainAttackState::Act() {
    if (!std::exchange(hasBeenHere, true) || Player().GetCountVisibleEnemiesBuildings() == 0)
        co_return;
    // If the pick is the castle or null, no squad is sent to a building. The castle is attacked
    // only when no undiscovered mine site is left to look for.
    MapObject* building = Player().GetRandomVisibleBuilding();
    if (building && building->KindName() != "Castle")
        for (FightUnit* unit : Player().AttackedUnits.Present())
            unit->Squad->AttackAllUnitsTo(*building, true);
    else if (!Player().FindInvisiblePlaceForCave())
        Publish(GlobalControlMsg(GlobalControlType::AttackCastleEnemy, Player().PlayerId(), true));
}

}  // namespace game
