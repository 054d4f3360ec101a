/*
 * Makes the computer opponent's states and conditions available to the graphs that control it. One
 * function registers the root state and the other states under their base classes, the second ties
 * the condition names in graphs to types. Those types are aliases of ConAsks that put a question
 * to CpuRootState, so the logic is in the root state and the aliases add only limits, negations
 * and combinations. A new condition needs both an alias and an Add call.
 */
#include "game/ai/opponents/Classes.h"

#include "engine/base/AddAs.h"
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

using Root = CpuRootState;
// Takes a pointer to a member of the root state. As the parameter is auto, a field such as
// IsDoneWithTowers fits as well as a const method such as IsBuildWarehouseAndCave.
template <auto asked>
using Is = ConAsks<Root, asked>;
// Takes a lambda, for questions that need an argument, a negation or two answers at once. The
// lambda can't capture anything, because it has to convert to a plain function pointer. The root
// is passed as non-const since ConAttackedCastle changes a flag in it.
template <bool (*holds)(Root& root)>
using Con = ConAsks<Root, holds>;

// These limits don't apply to each condition with such a number in its name: "squad >= 3", "squad
// < 3 and cave exist" and "squad < 3 or cave < 2" compare with SquadsForWave() instead. If that is
// 5 and there are 4 squads, neither "squad < 3" nor "squad >= 3" holds.
constexpr int army = 3, towers = 2;

// Some conditions check something else than their names in graphs say: "cave < 2" holds only if there is no mine.
using ConNotBuildWarehouseAndWorkersFull = Is<&Root::IsNotBuildWarehouseAndWorkersFull>;
using ConBuildWarehouseAndWorkersNotFull = Is<&Root::IsBuildWarehouseAndWorkersNotFull>;
using ConBuildWarehouseAndWorkersFull = Is<&Root::IsBuildWarehouseAndWorkersFull>;
using ConCaveMoreCount = Con<[](Root& root) { return root.CaveMoreCount(root.Count("Worker")); }>;
using ConIsBuildWarehouseAndIsComplete = Is<&Root::BuildWarehouseAndIsComplete>;
using ConIsCompleteAndFullWorkers = Is<&Root::IsCompleteFullWorkersAndNotBuildWarehouse>;
using ConIsWorkerBuy = Is<&Root::IsWorkerBuy>;
using ConIsCompleteAndNotFullWorkers = Is<&Root::IsCompleteAndNotFullWorkers>;
using ConIsDefence = Is<&Root::IsDefence>;
using ConIsEndAttack = Is<&Root::IsEndAttack>;
using ConIsMoveUnit = Is<&Root::IsMove>;
using ConIsEndPatrol = Is<&Root::IsEndPatrol>;
using ConIsNotEndPatrol = Con<[](Root& root) { return !root.IsEndPatrol; }>;
using ConIsMoveToPlaceCave = Is<&Root::IsMoveToPlaceCave>;
using ConIsBuildTower = Is<&Root::IsDoneWithTowers>;
using ConIsRetreated = Is<&Root::IsRetreated>;
using ConIsSpawnSquad = Is<&Root::IsDoneWithSquad>;
using ConIsComplete = Is<&Root::IsDoneWithCave>;
using ConIsUpgraded = Is<&Root::IsUpgradedUse>;
using ConSquadEqualCount = Con<[](Root& root) { return root.SquadEqualCount(0); }>;
using ConSquadLessCount = Con<[](Root& root) { return root.SquadLessCount(army); }>;
using ConSquadLessCountAndIsBuildTower =
    Con<[](Root& root) { return root.SquadLessCount(army) && root.IsDoneWithTowers; }>;
using ConSquadEqualCountAndIsBuildTower =
    Con<[](Root& root) { return root.SquadEqualCount(0) && root.IsDoneWithTowers; }>;
using ConSquadLessAndCaveExist = Con<[](Root& root) { return root.SquadLessAndCaveExist(root.SquadsForWave()); }>;
using ConSquadMoreCount = Con<[](Root& root) { return root.SquadMoreCount(root.SquadsForWave()); }>;
using ConSquadMoreCountAndAttack = Con<[](Root& root) { return root.SquadMoreCountAndAttack(army); }>;
using ConTowerLessOrWorkerExist = Con<[](Root& root) { return root.TowerLessOrWorkerExist(towers); }>;
using ConWorkerCountEqual = Con<[](Root& root) { return root.Count("Worker") == 0; }>;
using ConWorkerExistAndFindPlaceCave = Is<&Root::WorkerExistAndFindPlaceForCave>;
using ConWorkerExistAndNotFindPlaceCave = Is<&Root::WorkerExistAndNotFindPlaceCave>;
using ConNotAttacked = Con<[](Root& root) { return !root.IsAttackedYou(); }>;
using ConIsReturnAttack = Is<&Root::IsReturnAttack>;
using ConSquadLessOrCaveNotExist = Con<[](Root& root) { return root.SquadLessOrCaveNotExist(root.SquadsForWave()); }>;
using ConTowerLessAndWorkerExist = Con<[](Root& root) { return root.TowerLessAndWorkerExist(towers); }>;
using ConBuildWarehouseAndCave = Is<&Root::IsBuildWarehouseAndCave>;
using ConAttackedYou = Is<&Root::IsAttackedYou>;

// While enemy fighters are near the castle, this is true only at every second check, so that a besieged opponent can
// still buy something.
using ConAttackedCastle = Con<[](Root& root) {
    constexpr float aroundCastle = 30;
    // Reads and clears the flag in one step, so a check that answers true does no search and the
    // next one has to search again. With fighters constantly near the castle the answers run
    // false, true, false, true. A sighting is thus reported one check late, even if the fighters
    // have left by then.
    if (std::exchange(root.isAttackCastle, false))
        return true;
    const MapObject* castle = root.Player().FirstCastle();
    const auto isFighter = [](const MapObject& object) { return dynamic_cast<const FightUnit*>(&object) != nullptr; };
    // Without a castle the flag stays false and no search is made.
    root.isAttackCastle = castle && Surroundings(*castle).FindObjectInRadius(aroundCastle, Whose::Enemies, isFighter);
    return false;
}>;

}  // namespace

void RegisterOpponentMind() {
    engine::AddAs<IRootStateAI, CpuRootState>();
    // A new state has to join this list to be registered as an FsmState. CpuEvolutionState and
    // CpuUseCastleUpgradeState have no include of their own name above; their declarations arrive
    // through the other headers.
    engine::AddAs<FsmState, CpuAttackState, CpuBuildCaveState, CpuBuildTowerState, CpuBuildWarehouseState,
                  CpuBuyWorkerState, CpuDefenceState, CpuEvolutionState, CpuIdleState, CpuMainAttackState,
                  CpuMoveToTowerState, CpuMoveUnitState, CpuRetreatState, CpuReturnAttackState, CpuSpawnBuildingState,
                  CpuSpawnSquadState, CpuSpawnUnitState, CpuSquadAttackState, CpuUseCastleUpgradeState,
                  CpuUseFastUpgradeState, CpuUseUpgradeState, CpuWorkerFindPlaceCaveState>();
}

// The texts are the keys by which graphs name a condition, so a changed text no longer matches the
// graphs that use it.
void AddOpponentConditions(ConditionsAndStates& conditions) {
    // Some texts say less than the check does. "full workers" also wants IsDoneWithCave set and
    // IsBuildWareHouse unset, and "cave more than players count" compares mines with workers: 4
    // mines and 4 workers pass, 3 mines and 4 workers don't.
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
