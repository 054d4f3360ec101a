#include "game/ai/opponents/Classes.h"

#include "engine/base/Classes.h"
#include "game/ai/ConAsks.h"
#include "game/ai/ConditionsAndStates.h"
#include "game/ai/opponents/army/CpuAttackState.h"
#include "game/ai/opponents/army/CpuDefenceState.h"
#include "game/ai/opponents/army/CpuIdleState.h"
#include "game/ai/opponents/army/CpuMainAttackState.h"
#include "game/ai/opponents/army/CpuMoveToTowerState.h"
#include "game/ai/opponents/army/CpuMoveUnitState.h"
#include "game/ai/opponents/army/CpuRetreatState.h"
#include "game/ai/opponents/army/CpuReturnAttackState.h"
#include "game/ai/opponents/army/CpuSpawnSquadState.h"
#include "game/ai/opponents/army/CpuSpawnUnitState.h"
#include "game/ai/opponents/army/CpuSquadAttackState.h"
#include "game/ai/opponents/economy/CpuBuildCaveState.h"
#include "game/ai/opponents/economy/CpuBuildTowerState.h"
#include "game/ai/opponents/economy/CpuBuildWarehouseState.h"
#include "game/ai/opponents/economy/CpuBuyWorkerState.h"
#include "game/ai/opponents/economy/CpuSpawnBuildingState.h"
#include "game/ai/opponents/economy/CpuUseFastUpgradeState.h"
#include "game/ai/opponents/economy/CpuUseUpgradeState.h"
#include "game/ai/opponents/economy/CpuWorkerFindPlaceCaveState.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

namespace game {

namespace {

using Root = CpuRootState&;
template <bool (*holds)(Root root)>
using Con = ConAsks<CpuRootState, holds>;

constexpr int army = 3, towers = 2;

// Graphs know them by names that sometimes say less than is asked here.
using ConNotBuildWarehouseAndWorkersFull =
    Con<[](Root root) { return !root.IsBuildWareHouse && root.IsFullOfWorkers(); }>;
using ConBuildWarehouseAndWorkersNotFull =
    Con<[](Root root) { return root.IsBuildWareHouse && !root.IsFullOfWorkers(); }>;
using ConBuildWarehouseAndWorkersFull = Con<[](Root root) { return root.IsBuildWareHouse && root.IsFullOfWorkers(); }>;
using ConCaveMoreCount = Con<[](Root root) {
    return root.Player().FindListObjectsByName("Cave") && root.Count("Cave") >= root.Count("Worker");
}>;
using ConIsBuildWarehouseAndIsComplete = Con<[](Root root) { return root.IsBuildWareHouse && root.IsComplete; }>;
using ConIsCompleteAndFullWorkers =
    Con<[](Root root) { return root.IsComplete && !root.IsBuildWareHouse && root.IsFullOfWorkers(); }>;
using ConIsWorkerBuy = Con<[](Root root) { return root.IsWorkerBuy; }>;
using ConIsCompleteAndNotFullWorkers = Con<[](Root root) { return root.IsComplete && !root.IsFullOfWorkers(); }>;
using ConIsDefence = Con<[](Root root) { return root.IsDefence; }>;
using ConIsEndAttack = Con<[](Root root) { return root.IsEndAttack; }>;
using ConIsMoveUnit = Con<[](Root root) { return root.IsMove; }>;
using ConIsEndPatrol = Con<[](Root root) { return root.IsEndPatrol; }>;
using ConIsNotEndPatrol = Con<[](Root root) { return !root.IsEndPatrol; }>;
using ConIsMoveToPlaceCave = Con<[](Root root) { return root.IsMoveToPlaceCave; }>;
using ConIsBuildTower = Con<[](Root root) { return root.IsBuildTower; }>;
using ConIsRetreated = Con<[](Root root) { return root.IsRetreated; }>;
using ConIsSpawnSquad = Con<[](Root root) { return root.IsSquadSpawn; }>;
using ConIsComplete = Con<[](Root root) { return root.IsComplete; }>;
using ConIsUpgraded = Con<[](Root root) { return root.IsUpgradedUse; }>;
using ConSquadEqualCount = Con<[](Root root) { return root.CountSquads() == 0; }>;
using ConSquadLessCount = Con<[](Root root) { return root.CountSquads() < army; }>;
using ConSquadLessCountAndIsBuildTower = Con<[](Root root) { return root.CountSquads() < army && root.IsBuildTower; }>;
using ConSquadEqualCountAndIsBuildTower = Con<[](Root root) { return root.CountSquads() == 0 && root.IsBuildTower; }>;
using ConSquadLessAndCaveExist =
    Con<[](Root root) { return root.CountSquads() < root.SquadsForWave() && root.Count("Cave") > 0; }>;
using ConSquadMoreCount = Con<[](Root root) { return root.CountSquads() >= root.SquadsForWave(); }>;
using ConSquadMoreCountAndAttack = Con<[](Root root) { return root.CountSquads() >= army && root.IsAttackedYou(); }>;
using ConTowerLessOrWorkerExist =
    Con<[](Root root) { return root.Count("ProtectBuild") < towers || root.Count("Worker") > 0; }>;
using ConWorkerCountEqual = Con<[](Root root) { return root.Count("Worker") == 0; }>;
using ConWorkerExistAndFindPlaceCave = Con<[](Root root) {
    return root.Count("Worker") > 0 && root.Count("Cave") < root.Count("Worker") && root.FindsPlaceForCave();
}>;
using ConWorkerExistAndNotFindPlaceCave =
    Con<[](Root root) { return root.Count("Worker") > 0 && !root.FindsPlaceForCave(); }>;
using ConNotAttacked = Con<[](Root root) { return !root.IsAttackedYou(); }>;
using ConIsReturnAttack = Con<[](Root root) { return root.IsReturnAttack; }>;
using ConSquadLessOrCaveNotExist =
    Con<[](Root root) { return root.CountSquads() < root.SquadsForWave() || root.Count("Cave") == 0; }>;
using ConTowerLessAndWorkerExist =
    Con<[](Root root) { return root.Count("ProtectBuild") < towers && root.Count("Worker") > 0; }>;
using ConBuildWarehouseAndCave = Con<[](Root root) { return root.Count("Warehouse") > 0 && root.Count("Cave") > 0; }>;
using ConAttackedYou = Con<[](Root root) { return root.IsAttackedYou(); }>;

// At every second look, so that a besieged castle still buys something. Whoever comes is answered one look later.
using ConAttackedCastle = Con<[](Root root) {
    constexpr float aroundCastle = 30;
    if (std::exchange(root.isAttackCastle, false))
        return true;
    const MapObject* castle = root.Player().FirstCastle();
    const auto isFighter = [](const MapObject& object) { return dynamic_cast<const FightUnit*>(&object) != nullptr; };
    root.isAttackCastle = castle && Surroundings(*castle).FindObjectInRadius(aroundCastle, Whose::Enemies, isFighter);
    return false;
}>;

}  // namespace

void RegisterOpponentMind() {
    engine::Classes::Get()
        .Add<CpuRootState, IRootStateAI>("CpuRootState")
        .Add<CpuAttackState, FsmState>("CpuAttackState")
        .Add<CpuBuildCaveState, FsmState>("CpuBuildCaveState")
        .Add<CpuBuildTowerState, FsmState>("CpuBuildTowerState")
        .Add<CpuBuildWarehouseState, FsmState>("CpuBuildWarehouseState")
        .Add<CpuBuyWorkerState, FsmState>("CpuBuyWorkerState")
        .Add<CpuDefenceState, FsmState>("CpuDefenceState")
        .Add<CpuEvolutionState, FsmState>("CpuEvolutionState")
        .Add<CpuIdleState, FsmState>("CpuIdleState")
        .Add<CpuMainAttackState, FsmState>("CpuMainAttackState")
        .Add<CpuMoveToTowerState, FsmState>("CpuMoveToTowerState")
        .Add<CpuMoveUnitState, FsmState>("CpuMoveUnitState")
        .Add<CpuRetreatState, FsmState>("CpuRetreatState")
        .Add<CpuReturnAttackState, FsmState>("CpuReturnAttackState")
        .Add<CpuSpawnBuildingState, FsmState>("CpuSpawnBuildingState")
        .Add<CpuSpawnSquadState, FsmState>("CpuSpawnSquadState")
        .Add<CpuSpawnUnitState, FsmState>("CpuSpawnUnitState")
        .Add<CpuSquadAttackState, FsmState>("CpuSquadAttackState")
        .Add<CpuUseCastleUpgradeState, FsmState>("CpuUseCastleUpgradeState")
        .Add<CpuUseFastUpgradeState, FsmState>("CpuUseFastUpgradeState")
        .Add<CpuUseUpgradeState, FsmState>("CpuUseUpgradeState")
        .Add<CpuWorkerFindPlaceCaveState, FsmState>("CpuWorkerFindPlaceCaveState");
}

void AddOpponentConditions(ConditionsAndStates& conditions) {
    conditions.Add<ConNotBuildWarehouseAndWorkersFull>("is not build warehouse and workers full")
        .Add<ConBuildWarehouseAndWorkersNotFull>("is build warehouse and workers not full")
        .Add<ConBuildWarehouseAndWorkersFull>("is build warehouse and workers full")
        .Add<ConCaveMoreCount>("cave more than players count")
        .Add<ConIsBuildWarehouseAndIsComplete>("build warehouse")
        .Add<ConIsCompleteAndFullWorkers>("full workers")
        .Add<ConIsWorkerBuy>("buy worker")
        .Add<ConIsCompleteAndNotFullWorkers>("not full workers")
        .Add<ConIsDefence>("is defence")
        .Add<ConIsEndAttack>("is end attack")
        .Add<ConIsMoveUnit>("is move unit")
        .Add<ConIsEndPatrol>("is end patrol")
        .Add<ConIsNotEndPatrol>("is not end patrol")
        .Add<ConIsMoveToPlaceCave>("is move to place cave")
        .Add<ConIsBuildTower>("is build tower")
        .Add<ConIsRetreated>("is retreated")
        .Add<ConIsSpawnSquad>("is spawn squad")
        .Add<ConIsComplete>("is complete")
        .Add<ConIsUpgraded>("is upgraded")
        .Add<ConSquadEqualCount>("squad = 0")
        .Add<ConSquadLessCount>("squad < 3")
        .Add<ConSquadLessCountAndIsBuildTower>("squad < 3 and tower build")
        .Add<ConSquadEqualCountAndIsBuildTower>("squad = 0 and tower build")
        .Add<ConSquadLessAndCaveExist>("squad < 3 and cave exist")
        .Add<ConSquadMoreCount>("squad >= 3")
        .Add<ConSquadMoreCountAndAttack>("squad >= 3 and attack you")
        .Add<ConTowerLessOrWorkerExist>("tower < 2 or worker exist")
        .Add<ConWorkerCountEqual>("workers = 0")
        .Add<ConWorkerExistAndFindPlaceCave>("worker exist and find cave place")
        .Add<ConWorkerExistAndNotFindPlaceCave>("worker exist and not find cave place")
        .Add<ConNotAttacked>("we are not attacked")
        .Add<ConIsReturnAttack>("is return attack")
        .Add<ConSquadLessOrCaveNotExist>("squad < 3 or cave < 2")
        .Add<ConTowerLessAndWorkerExist>("tower < 2 and worker exist")
        .Add<ConBuildWarehouseAndCave>("build warehouse and cave")
        .Add<ConAttackedYou>("attacked you")
        .Add<ConAttackedCastle>("castle attacked");
}

}  // namespace game
