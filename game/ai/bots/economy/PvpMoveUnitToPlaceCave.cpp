/*
 * Moves squads in two stages and notes in the root state that scouting has begun. isFirstMove
 * turns true once a squad has gone to the castle; from then on only the branch for the mine site
 * can run.
 */
#include "game/ai/bots/economy/PvpMoveUnitToPlaceCave.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "game/common/RandomExtension.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<> PvpMoveUnitToPlaceCave::Act() {
    constexpr float nearPlace = 5, nearCastle = 2;
    MapObject* castle = Player().FirstCastle();
    if (PlaceForCave* place = Player().FindInvisiblePlaceForCave(); place && isFirstMove) {
        for (FightUnit* unit : Player().AttackedUnits.Present())
            unit->Squad->MoveAllUnitsTo(place, nearPlace);
        Root().IsScout = true;
    } else if (FightUnit* scout = place && castle ? FindScout() : nullptr) {
        for (const engine::Ref<FightUnit>& unit : scout->Squad->Units)
            if (unit)
                unit->IsLockSetLastAttackPos = true;
        scout->Squad->MoveAllUnitsTo(castle, nearCastle);
        isFirstMove = Root().IsScout = true;
    }
    // The time is stored even if no squad has moved.
    Root().LastMoveUnitTime = engine::Clock::Get().Time();
    co_await engine::Seconds(1);
}

// Prefers an attacker and falls back on a defender; null if neither is present.
FightUnit* PvpMoveUnitToPlaceCave::FindScout() const {
    FightUnit* scout = AnyOf(Player().AttackedUnits.Present());
    return scout ? scout : AnyOf(Player().DefenceUnits.Present());
}

}  // namespace game
