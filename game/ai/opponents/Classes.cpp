#include "game/ai/opponents/Classes.h"

#include <memory>

#include "engine/base/Classes.h"
#include "game/ai/ConAsks.h"
#include "game/ai/ConRemembers.h"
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

namespace game {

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

// Some names say less than they ask for: the table holds.
void AddOpponentConditions(ConditionsAndStates& conditions) {
    using Root = const CpuRootState&;
    constexpr static int army = 3, towers = 2;
    const struct {
        const char* name;
        bool (*holds)(Root root);
    } all[] = {
        {"is not build warehouse and workers full",
         [](Root root) { return !root.IsBuildWareHouse && root.IsFullOfWorkers(); }},
        {"is build warehouse and workers not full",
         [](Root root) { return root.IsBuildWareHouse && !root.IsFullOfWorkers(); }},
        {"is build warehouse and workers full",
         [](Root root) { return root.IsBuildWareHouse && root.IsFullOfWorkers(); }},
        {"cave more than players count",
         [](Root root) {
             return root.Player().FindListObjectsByName("Cave") && root.Count("Cave") >= root.Count("Worker");
         }},
        {"build warehouse", [](Root root) { return root.IsBuildWareHouse && root.IsComplete; }},
        {"full workers", [](Root root) { return root.IsComplete && !root.IsBuildWareHouse && root.IsFullOfWorkers(); }},
        {"buy worker", [](Root root) { return root.IsWorkerBuy; }},
        {"not full workers", [](Root root) { return root.IsComplete && !root.IsFullOfWorkers(); }},
        {"is defence", [](Root root) { return root.IsDefence; }},
        {"is end attack", [](Root root) { return root.IsEndAttack; }},
        {"is move unit", [](Root root) { return root.IsMove; }},
        {"is end patrol", [](Root root) { return root.IsEndPatrol; }},
        {"is not end patrol", [](Root root) { return !root.IsEndPatrol; }},
        {"is move to place cave", [](Root root) { return root.IsMoveToPlaceCave; }},
        {"is build tower", [](Root root) { return root.IsBuildTower; }},
        {"is retreated", [](Root root) { return root.IsRetreated; }},
        {"is spawn squad", [](Root root) { return root.IsSquadSpawn; }},
        {"is complete", [](Root root) { return root.IsComplete; }},
        {"is upgraded", [](Root root) { return root.IsUpgradedUse; }},
        {"squad = 0", [](Root root) { return root.CountSquads() == 0; }},
        {"squad < 3", [](Root root) { return root.CountSquads() < army; }},
        {"squad < 3 and tower build", [](Root root) { return root.CountSquads() < army && root.IsBuildTower; }},
        {"squad = 0 and tower build", [](Root root) { return root.CountSquads() == 0 && root.IsBuildTower; }},
        {"squad < 3 and cave exist",
         [](Root root) { return root.CountSquads() < root.SquadsForWave() && root.Count("Cave") > 0; }},
        {"squad >= 3", [](Root root) { return root.CountSquads() >= root.SquadsForWave(); }},
        {"squad >= 3 and attack you", [](Root root) { return root.CountSquads() >= army && root.IsAttackedYou(); }},
        {"tower < 2 or worker exist",
         [](Root root) { return root.Count("ProtectBuild") < towers || root.Count("Worker") > 0; }},
        {"workers = 0", [](Root root) { return root.Count("Worker") == 0; }},
        {"worker exist and find cave place",
         [](Root root) {
             return root.Count("Worker") > 0 && root.Count("Cave") < root.Count("Worker") && root.FindsPlaceForCave();
         }},
        {"worker exist and not find cave place",
         [](Root root) { return root.Count("Worker") > 0 && !root.FindsPlaceForCave(); }},
        {"we are not attacked", [](Root root) { return !root.IsAttackedYou(); }},
        {"is return attack", [](Root root) { return root.IsReturnAttack; }},
        {"squad < 3 or cave < 2",
         [](Root root) { return root.CountSquads() < root.SquadsForWave() || root.Count("Cave") == 0; }},
        {"tower < 2 and worker exist",
         [](Root root) { return root.Count("ProtectBuild") < towers && root.Count("Worker") > 0; }},
        {"build warehouse and cave", [](Root root) { return root.Count("Warehouse") > 0 && root.Count("Cave") > 0; }},
        {"attacked you", [](Root root) { return root.IsAttackedYou(); }},
    };
    for (const auto& condition : all)
        conditions.Add(condition.name, std::make_unique<ConAsks<CpuRootState>>(*condition.holds));

    // At every second look, so that a besieged castle still buys something.
    using Siege = ConRemembers<CpuRootState>;
    constexpr auto isSiege = [](CpuRootState& root, const Siege::Params&) {
        constexpr float aroundCastle = 30;
        return root.hasDefendedCastle = !root.hasDefendedCastle && !root.FindEnemiesNearCastle(aroundCastle).empty();
    };
    conditions.Add("castle attacked", std::make_unique<Siege>(*+isSiege));
}

}  // namespace game
