/*
 * Holds the questions that an arena bot's transitions ask, and registers its states and
 * conditions. Each condition wraps a captureless function that reads the bot's PvpRootState and
 * sometimes the graph's parameters. What a question must remember between checks, such as its last
 * time, is kept in the root state, never in the condition. Some questions therefore change that
 * memory when asked: a check can restart a timer even if its answer is no. The root state must
 * already know its player, because nearly every question goes through Player(), which throws
 * otherwise.
 */
#include "game/ai/bots/Classes.h"

#include <map>
#include <string>

#include "engine/base/AddAs.h"
#include "engine/base/Random.h"
#include "engine/core/Clock.h"
#include "game/ai/ConAsks.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/bots/army/PvpAttackByTime.h"
#include "game/ai/bots/army/PvpDefenceMainState.h"
#include "game/ai/bots/army/PvpMainAttackState.h"
#include "game/ai/bots/army/PvpMoveUnitsEnemyCastleState.h"
#include "game/ai/bots/army/PvpMoveUnitsToHomeState.h"
#include "game/ai/bots/army/PvpPatrolState.h"
#include "game/ai/bots/army/PvpSpawnUnitState.h"
#include "game/ai/bots/army/PvpStartState.h"
#include "game/ai/bots/economy/PvpBuildCaveState.h"
#include "game/ai/bots/economy/PvpBuildTowerState.h"
#include "game/ai/bots/economy/PvpBuildWarehouseState.h"
#include "game/ai/bots/economy/PvpBuildWorkerState.h"
#include "game/ai/bots/economy/PvpFindPlaceForCaveState.h"
#include "game/ai/bots/economy/PvpMoveUnitToPlaceCave.h"
#include "game/ai/bots/economy/PvpUpgradeCastleState.h"
#include "game/ai/bots/economy/PvpUpgradeDistanceState.h"
#include "game/ai/bots/economy/PvpUpgradeMeleeState.h"
#include "game/ai/bots/economy/PvpUpgradeWorkersState.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/progress/Saves.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

using Root = PvpRootState&;
using Params = const std::map<std::string, float>&;

double Now() { return engine::Clock::Get().Time(); }

bool HasCave(Root root) { return root.Player().GetCountsObject("Cave") > 0; }

// N is a share of the squad limit. With N = 0.75 and a limit of 10 the threshold is 7.5, so 8
// squads are enough and 7 are not.
bool IsNearlyFull(Root root, Params params) {
    return static_cast<float>(root.CountSquads()) >=
           FsmParamNames::Read(params, FsmParamNames::N_Param) * static_cast<float>(root.SquadLimit());
}

// Looks around the first castle for an object of the bot that passes the filter and has at least
// one unit attacking it. Without a castle the answer is false.
bool IsAttacked(Root root, float radius, const ConditionFindObjectInRadius& which) {
    const MapObject* castle = root.Player().FirstCastle();
    return castle && Surroundings(*castle).FindObjectInRadius(radius, Whose::Mine, [&](const MapObject& object) {
        return which(object) && !object.Attackers.AttackedUnits().IsEmpty();
    });
}

// True if the newest mine stands on its site and is farther than X from the first castle.
// PvpBuildCaveState sets the site when it orders a mine, so the building has to be checked here:
// the order alone doesn't mean that the mine exists.
bool IsFarCaveWithoutWarehouse(Root root, Params params) {
    const PlaceForCave* place = root.PlaceForWarehouseNear.Get();
    const MapObject* castle = root.Player().FirstCastle();
    return place && place->IsBuildOnPlace() && castle &&
           engine::Distance(castle->Position(), place->Position()) >
               FsmParamNames::Read(params, FsmParamNames::X_Param);
}

// Answers yes at most once in 20 seconds. The timer restarts before the fighters are counted, so a
// bot without fighters also waits another 20 seconds for the next look.
bool HasTimeToMove(Root root) {
    constexpr double between = 20;
    if (Now() - root.LastMoveUnitTime < between)
        return false;
    root.LastMoveUnitTime = Now();
    return root.Player().AttackedUnits.Count() + root.Player().DefenceUnits.Count() > 0;
}

// Looks at most once in 60 seconds, and a negative answer uses up the look too. Besides enough
// idle fighters it needs IsScout and no undiscovered mine site, so it can't hold while there is
// still something to explore.
bool AreFightersIdle(Root root, Params params) {
    constexpr double between = 60;
    if (Now() - root.lastIdleFighters <= between)
        return false;
    root.lastIdleFighters = Now();
    const PlayerControllerAI& player = root.Player();
    const float share = FsmParamNames::Read(params, FsmParamNames::K_Param);
    // The cast rounds the threshold down: with K = 0.5 and 5 attackers it is 2, not 2.5.
    return player.CountNotFightUnits() >= static_cast<int>(share * static_cast<float>(player.AttackedUnits.Count())) &&
           root.IsScout && !root.Player().FindInvisiblePlaceForCave();
}

// Zero in lastCavesLook means that the timer isn't running. The first call starts it and answers
// no. The first call more than 180 seconds later stops it and looks for a discovered site, so the
// call after that begins a new wait, whatever was found.
bool IsGoldLeft(Root root) {
    constexpr double between = 180;
    if (root.lastCavesLook == 0)
        root.lastCavesLook = Now();
    if (Now() - root.lastCavesLook <= between)
        return false;
    root.lastCavesLook = 0;
    return root.Player().FindVisiblePlaceForCave() != nullptr;
}

// Both passed and lastAttack count from the saved start of the battle, not from the start of the
// clock. The random delay is drawn again at each check. With T = 100 and DT = 20, the answer is no
// up to 100 seconds after the last attack, and surely yes after more than 120.
bool IsTimeToAttack(Root root, Params params) {
    const float later = engine::Random::Get().Range(0.0f, FsmParamNames::Read(params, FsmParamNames::DT_Param));
    const double passed = Now() - Saves::Get().GetFloat(PlayerControllerAI::FsmAgentStart);
    if (passed - root.lastAttack <= FsmParamNames::Read(params, FsmParamNames::T_Param) + later)
        return false;
    // Restarts the wait as soon as the answer is yes, so asking again at once gives no.
    root.lastAttack = passed;
    return true;
}

constexpr float aroundCastle = 200, nearCastle = 50;

// The function is a template argument, so each question becomes a type of its own that Add can
// take. Its lambda can't capture anything.
template <bool (*holds)(Root root)>
using Con = ConAsks<PvpRootState, holds>;
// The same wrapper for questions that also read the graph's parameters.
template <bool (*holds)(Root root, Params params)>
using ConReads = ConAsks<PvpRootState, holds>;

using ConAttackedBuilding = Con<[](Root root) {
    // Whatever can't move counts as a building.
    return IsAttacked(root, aroundCastle,
                      [](const MapObject& object) { return !dynamic_cast<const IMovable*>(&object); });
}>;
using ConAttackedBuildingOrUnit =
    Con<[](Root root) { return IsAttacked(root, aroundCastle, [](const MapObject&) { return true; }); }>;
using ConAttackedUnit = Con<[](Root root) {
    // Fires once: the flag keeps the first yes and then blocks further searches for as long as it
    // stays set. The && must come first, or the assignment would clear the flag again when the
    // attack is over.
    return !root.hasSeenUnitAttacked &&
           (root.hasSeenUnitAttacked = IsAttacked(root, nearCastle, [](const MapObject& object) {
                return dynamic_cast<const FightUnit*>(&object) != nullptr;
            }));
}>;
using ConBuildWarehouse = ConReads<IsFarCaveWithoutWarehouse>;
using ConCaveBuild = Con<[](Root root) { return !HasCave(root) && root.IsHalfFull(); }>;
using ConPatrol = ConReads<[](Root root, Params params) {
    // PvpPatrolState sets LastTimePatrol only after it has found a place. After a failed search
    // the time is 0, so the bot may try again soon.
    return Now() - root.LastTimePatrol > FsmParamNames::Read(params, FsmParamNames::PT_Param) &&
           root.Player().DefenceUnits.Count() > 0;
}>;
using ConCountSquadsMoreThanLimit = Con<[](Root root) { return root.IsHalfFull(); }>;
using ConFindPlaceCave = Con<[](Root root) { return root.IsHalfFull(); }>;
using ConLimitUnits = Con<[](Root root) { return root.CountSquads() < root.SquadLimit(); }>;
using ConNotAttackedForTimeAndUnitLessLimit = Con<[](Root root) { return !root.IsHalfFull() && root.IsQuiet(); }>;
using ConNotAttackedForTimeAndUnitMoreLimit = Con<[](Root root) { return root.IsHalfFull() && root.IsQuiet(); }>;
using ConSpawnTower = Con<[](Root root) {
    // This half is rounded down, unlike the one in IsHalfFull. With a limit of 5, 2 squads are
    // enough here, but IsHalfFull needs 3.
    return HasCave(root) && root.CountSquads() >= root.SquadLimit() / 2 &&
           root.Player().GetCountsObject("ProtectBuild") < root.Player().Shop.MaxCount(CategorySpawnObject::Towers);
}>;
using ConSpawnUnit = Con<[](Root root) { return root.CountSquads() < root.SquadLimit(); }>;
using ConUnitsLessLimit = Con<[](Root root) { return !root.IsHalfFull(); }>;
using ConUnitsMoreLimit = Con<[](Root root) { return root.IsHalfFull(); }>;
using ConUpgradeUnitsAndCastle = ConReads<[](Root root, Params params) {
    // A card locked by the castle's age is a reason to upgrade even with few squads.
    return HasCave(root) && (IsNearlyFull(root, params) || root.Player().IsLastSpawnObjectLockByCastle);
}>;
using ConUpgradeWorker = ConReads<[](Root root, Params params) { return HasCave(root) && IsNearlyFull(root, params); }>;
using ConWorkersLimitAvailable =
    Con<[](Root root) { return root.Player().GetCountsObject("Worker") < root.Player().Ages.GetMaxCountWorkers(); }>;
using ConWorkerSpawn = Con<[](Root root) { return root.Player().GetCountsObject("Worker") == 0 && root.IsHalfFull(); }>;
using CountWorkersMoreThanCaves = Con<[](Root root) {
    // With 1 mine, 3 workers are enough and 2 are not. A discovered site must be available too.
    return root.Player().GetCountsObject("Worker") > 2 * root.Player().GetCountsObject("Cave") &&
           root.Player().FindVisiblePlaceForCave();
}>;
using ConUnitsMoreLimitAndLeftTimerMove = Con<HasTimeToMove>;
using ConSomeObjectAttacked = Con<[](Root root) { return root.IsBuildingAttacked(); }>;
using ConLimitNotFightingUnits = ConReads<AreFightersIdle>;
using ConPlaceForCavesPresent = Con<IsGoldLeft>;
using ConAttackByTime = ConReads<IsTimeToAttack>;

}  // namespace

// Registers the root state and the states under their base classes. A new state of the bot has to
// join this list.
void RegisterBotMind() {
    engine::AddAs<IRootStateAI, PvpRootState>();
    engine::AddAs<FsmState, PvpAttackByTime, PvpAttackState, PvpBuildCaveState, PvpBuildTowerState,
                  PvpBuildWarehouseState, PvpBuildWorkerState, PvpDefenceMainState, PvpDefenceState, PvpEvolutionState,
                  PvpFindPlaceForCaveState, PvpMainAttackState, PvpMoveUnitToPlaceCave, PvpMoveUnitsEnemyCastleState,
                  PvpMoveUnitsToHomeState, PvpPatrolState, PvpSpawnUnitState, PvpStartState, PvpUpgradeCastleState,
                  PvpUpgradeDistanceState, PvpUpgradeMeleeState, PvpUpgradeState, PvpUpgradeWorkersState>();
}

// The strings are the names under which the conditions are added, so they must stay in step with
// whatever looks them up. "Limit" isn't the same in all of them: "pvp unit more limit" means at
// least half of the squad limit, while "pvp limit unit" and "pvp spawn unit" compare with the
// whole limit.
void AddBotConditions(ConditionsAndStates& conditions) {
    conditions.Add<ConAttackedBuilding>("pvp attacked building")
        .Add<ConAttackedBuildingOrUnit>("pvp attacked building or unit")
        .Add<ConAttackedUnit>("pvp attacked unit")
        .Add<ConBuildWarehouse>("pvp build warehouse")
        .Add<ConCaveBuild>("pvp cave build")
        .Add<ConPatrol>("pvp patrol")
        .Add<ConCountSquadsMoreThanLimit>("pvp count squads more than limit")
        .Add<ConFindPlaceCave>("pvp find place cave")
        .Add<ConLimitUnits>("pvp limit unit")
        .Add<ConNotAttackedForTimeAndUnitLessLimit>("pvp not attacked for time and unit less limit")
        .Add<ConNotAttackedForTimeAndUnitMoreLimit>("pvp not attacked for time and unit more limit")
        .Add<ConSpawnTower>("pvp spawn tower")
        .Add<ConSpawnUnit>("pvp spawn unit")
        .Add<ConUnitsLessLimit>("pvp unit less limit")
        .Add<ConUnitsMoreLimit>("pvp unit more limit")
        .Add<ConUpgradeUnitsAndCastle>("pvp upgrade unit and castle")
        .Add<ConUpgradeWorker>("pvp upgrade worker")
        .Add<ConWorkersLimitAvailable>("pvp worker limit available")
        .Add<ConWorkerSpawn>("pvp worker spawn")
        .Add<CountWorkersMoreThanCaves>("pvp count worker more than caves")
        .Add<ConUnitsMoreLimitAndLeftTimerMove>("pvp unit more limit and time move left")
        .Add<ConSomeObjectAttacked>("pvp some object attacked")
        .Add<ConLimitNotFightingUnits>("pvp limit not fighting units")
        .Add<ConPlaceForCavesPresent>("pvp place caves present")
        .Add<ConAttackByTime>("pvp attack by time");
}

}  // namespace game
