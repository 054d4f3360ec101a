#include "game/ai/bots/Classes.h"

#include <memory>

#include "engine/base/Classes.h"
#include "engine/base/Random.h"
#include "engine/core/Clock.h"
#include "game/ai/ConRemembers.h"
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
#include "game/flow/Saves.h"
#include "game/map/places/PlaceForCave.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

using Root = PvpRootState&;
using Params = const ConRemembers<PvpRootState>::Params&;

double Now() { return engine::Clock::Get().Time(); }

bool HasCave(Root root) { return root.Player().GetCountsObject("Cave") > 0; }

bool IsNearlyFull(Root root, Params params) {
    return static_cast<float>(root.CountSquads()) >=
           FsmParamNames::Read(params, FsmParamNames::N_Param) * static_cast<float>(root.SquadLimit());
}

// Is anything of its own attacked, so near to its castle?
bool IsAttacked(Root root, float radius, const ConditionFindObjectInRadius& which) {
    const MapObject* castle = root.Player().FirstCastle();
    return castle && Surroundings(*castle).FindObjectInRadius(radius, Whose::Mine, [&](const MapObject& object) {
        return which(object) && !object.Attackers.AttackedUnits().IsEmpty();
    });
}

bool IsFarCaveWithoutWarehouse(Root root, Params params) {
    const PlaceForCave* place = root.PlaceForWarehouseNear.Get();
    const MapObject* castle = root.Player().FirstCastle();
    return place && place->IsBuildOnPlace() && castle &&
           engine::Distance(castle->Position(), place->Position()) >
               FsmParamNames::Read(params, FsmParamNames::X_Param);
}

bool HasTimeToMove(Root root, Params) {
    constexpr double between = 20;
    if (Now() - root.LastMoveUnitTime < between)
        return false;
    root.LastMoveUnitTime = Now();
    return root.Player().AttackedUnits.Count() + root.Player().DefenceUnits.Count() > 0;
}

bool AreFightersIdle(Root root, Params params) {
    constexpr double between = 60;
    if (Now() - root.lastIdleFighters <= between)
        return false;
    root.lastIdleFighters = Now();
    const PlayerControllerAI& player = root.Player();
    const float share = FsmParamNames::Read(params, FsmParamNames::K_Param);
    return player.CountNotFightUnits() >= static_cast<int>(share * static_cast<float>(player.AttackedUnits.Count())) &&
           root.IsScout && !root.Player().FindInvisiblePlaceForCave();
}

bool IsGoldLeft(Root root, Params) {
    constexpr double between = 180;
    if (root.lastCavesLook == 0)
        root.lastCavesLook = Now();
    if (Now() - root.lastCavesLook <= between)
        return false;
    root.lastCavesLook = 0;
    return root.Player().FindVisiblePlaceForCave() != nullptr;
}

bool IsTimeToAttack(Root root, Params params) {
    const float later = engine::Random::Get().Range(0.0f, FsmParamNames::Read(params, FsmParamNames::DT_Param));
    const double passed = Now() - Saves::Get().GetFloat(PlayerControllerAI::FsmAgentStart);
    if (passed - root.lastAttack <= FsmParamNames::Read(params, FsmParamNames::T_Param) + later)
        return false;
    root.lastAttack = passed;
    return true;
}

}  // namespace

void RegisterBotMind() {
    engine::Classes::Get()
        .Add<PvpRootState, IRootStateAI>("PvpRootState")
        .Add<PvpAttackByTime, FsmState>("PvpAttackByTime")
        .Add<PvpAttackState, FsmState>("PvpAttackState")
        .Add<PvpBuildCaveState, FsmState>("PvpBuildCaveState")
        .Add<PvpBuildTowerState, FsmState>("PvpBuildTowerState")
        .Add<PvpBuildWarehouseState, FsmState>("PvpBuildWarehouseState")
        .Add<PvpBuildWorkerState, FsmState>("PvpBuildWorkerState")
        .Add<PvpDefenceMainState, FsmState>("PvpDefenceMainState")
        .Add<PvpDefenceState, FsmState>("PvpDefenceState")
        .Add<PvpEvolutionState, FsmState>("PvpEvolutionState")
        .Add<PvpFindPlaceForCaveState, FsmState>("PvpFindPlaceForCaveState")
        .Add<PvpMainAttackState, FsmState>("PvpMainAttackState")
        .Add<PvpMoveUnitToPlaceCave, FsmState>("PvpMoveUnitToPlaceCave")
        .Add<PvpMoveUnitsEnemyCastleState, FsmState>("PvpMoveUnitsEnemyCastleState")
        .Add<PvpMoveUnitsToHomeState, FsmState>("PvpMoveUnitsToHomeState")
        .Add<PvpPatrolState, FsmState>("PvpPatrolState")
        .Add<PvpSpawnUnitState, FsmState>("PvpSpawnUnitState")
        .Add<PvpStartState, FsmState>("PvpStartState")
        .Add<PvpUpgradeCastleState, FsmState>("PvpUpgradeCastleState")
        .Add<PvpUpgradeDistanceState, FsmState>("PvpUpgradeDistanceState")
        .Add<PvpUpgradeMeleeState, FsmState>("PvpUpgradeMeleeState")
        .Add<PvpUpgradeState, FsmState>("PvpUpgradeState")
        .Add<PvpUpgradeWorkersState, FsmState>("PvpUpgradeWorkersState");
}

void AddBotConditions(ConditionsAndStates& conditions) {
    constexpr static float aroundCastle = 200, nearCastle = 50;
    const struct {
        const char* name;
        bool (*holds)(Root root, Params params);
    } all[] = {
        {"pvp attacked building",
         [](Root root, Params) {
             return IsAttacked(root, aroundCastle,
                               [](const MapObject& object) { return !dynamic_cast<const IMovable*>(&object); });
         }},
        {"pvp attacked building or unit",
         [](Root root, Params) { return IsAttacked(root, aroundCastle, [](const MapObject&) { return true; }); }},
        {"pvp attacked unit",
         [](Root root, Params) {
             return !root.hasSeenUnitAttacked &&
                    (root.hasSeenUnitAttacked = IsAttacked(root, nearCastle, [](const MapObject& object) {
                         return dynamic_cast<const FightUnit*>(&object) != nullptr;
                     }));
         }},
        {"pvp some object attacked", [](Root root, Params) { return root.IsBuildingAttacked(); }},
        {"pvp build warehouse", IsFarCaveWithoutWarehouse},
        {"pvp cave build", [](Root root, Params) { return !HasCave(root) && root.IsHalfFull(); }},
        {"pvp find place cave", [](Root root, Params) { return root.IsHalfFull(); }},
        {"pvp count squads more than limit", [](Root root, Params) { return root.IsHalfFull(); }},
        {"pvp unit more limit", [](Root root, Params) { return root.IsHalfFull(); }},
        {"pvp unit less limit", [](Root root, Params) { return !root.IsHalfFull(); }},
        {"pvp limit unit", [](Root root, Params) { return root.CountSquads() < root.SquadLimit(); }},
        {"pvp spawn unit", [](Root root, Params) { return root.CountSquads() < root.SquadLimit(); }},
        {"pvp not attacked for time and unit less limit",
         [](Root root, Params) { return !root.IsHalfFull() && root.IsQuiet(); }},
        {"pvp not attacked for time and unit more limit",
         [](Root root, Params) { return root.IsHalfFull() && root.IsQuiet(); }},
        {"pvp spawn tower",
         [](Root root, Params) {
             return HasCave(root) && root.CountSquads() >= root.SquadLimit() / 2 &&
                    root.Player().GetCountsObject("ProtectBuild") <
                        root.Player().Shop.MaxCount(CategorySpawnObject::Towers);
         }},
        {"pvp upgrade unit and castle",
         [](Root root, Params params) {
             return HasCave(root) && (IsNearlyFull(root, params) || root.Player().IsLastSpawnObjectLockByCastle);
         }},
        {"pvp upgrade worker", [](Root root, Params params) { return HasCave(root) && IsNearlyFull(root, params); }},
        {"pvp worker limit available",
         [](Root root, Params) {
             return root.Player().GetCountsObject("Worker") < root.Player().Ages.GetMaxCountWorkers();
         }},
        {"pvp worker spawn",
         [](Root root, Params) { return root.Player().GetCountsObject("Worker") == 0 && root.IsHalfFull(); }},
        {"pvp count worker more than caves",
         [](Root root, Params) {
             return root.Player().GetCountsObject("Worker") > 2 * root.Player().GetCountsObject("Cave") &&
                    root.Player().FindVisiblePlaceForCave();
         }},
        {"pvp patrol",
         [](Root root, Params params) {
             return Now() - root.LastTimePatrol > FsmParamNames::Read(params, FsmParamNames::PT_Param) &&
                    root.Player().DefenceUnits.Count() > 0;
         }},
        {"pvp unit more limit and time move left", HasTimeToMove},
        {"pvp limit not fighting units", AreFightersIdle},
        {"pvp place caves present", IsGoldLeft},
        {"pvp attack by time", IsTimeToAttack},
    };
    for (const auto& condition : all)
        conditions.Add(condition.name, std::make_unique<ConRemembers<PvpRootState>>(*condition.holds));
}

}  // namespace game
