/*
 * Walks a random fighter's squad to a mine site and lasts about as long as the walk.
 */
#include "game/ai/bots/economy/PvpFindPlaceForCaveState.h"

#include "engine/core/Waits.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<> PvpFindPlaceForCaveState::Act() {
    PlaceForCave* place = Player().FindInvisiblePlaceForCave();
    const engine::Ref<FightUnit> scout = place ? Player().FindRandomSquadUnit() : nullptr;
    if (!scout)
        co_return;
    scout->Squad->MoveAllUnitsTo(place, 1);
    co_await engine::Seconds(0.2f);
    // The scout can be gone after the wait, so the reference is tested again.
    if (scout)
        co_await engine::Seconds(scout->ExpectedTime());
}

}  // namespace game
