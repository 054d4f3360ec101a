#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class FightUnit;
class PlayerControllerAI;

// The memory of a computer opponent, and questions about its battle that the conditions ask. Each state resets its own
// flag when it is entered.
class CpuRootState : public IRootStateAI {
public:
    engine::Ref<game::PlayerControllerAI> PlayerControllerAI;

    bool IsWorkerBuy = false;
    bool IsDoneWithTowers = false;
    bool IsBuildWareHouse = false;  // the new mine needs a warehouse, or CpuBuildWarehouseState has finished
    bool IsDoneWithCave = false;
    bool IsDoneWithSquad = false;
    bool IsMoveToPlaceCave = false;
    bool IsEndPatrol = false;
    bool IsRetreated = false;  // CpuSquadAttackState was beaten, or CpuRetreatState has sent the fighters back
    bool IsEndAttack = false;  // CpuSquadAttackState has ended a step without a defeat; never reset
    bool IsDefence = false;
    bool IsMove = false;
    bool IsReturnAttack = false;
    bool IsUpgradedUse = false;
    bool IsFastUpgraded = false;
    int CountSpawnSquad = 3;      // number of squads that the opponent wants for its next attack
    bool isAttackCastle = false;  // whether the condition "castle attacked" will hold at its next check

    game::PlayerControllerAI& Player() const;
    int Count(std::string_view kind) const;
    int CountSquads() const;
    int SquadsForWave() const;  // CountSpawnSquad, but at most the castle's limit
    bool IsFullOfWorkers() const;
    bool FindsPlaceForCave() const;

    bool IsAttackedYou() const;
    bool SquadLessCount(int count) const;
    bool SquadEqualCount(int count) const;
    bool SquadMoreCount(int count) const;  // true for an equal number, too
    bool SquadMoreCountAndAttack(int count) const;
    bool SquadLessOrCaveNotExist(int count) const;
    bool SquadLessAndCaveExist(int count) const;
    bool WorkerExistAndNotFindPlaceCave() const;
    bool WorkerExistAndFindPlaceForCave() const;  // also requires fewer mines than workers
    bool TowerLessAndWorkerExist(int countTower) const;
    bool TowerLessOrWorkerExist(int countTower) const;
    bool CheckAllTowersLess(int countTower) const;
    bool IsBuildWarehouseAndCave() const;
    bool IsBuildWarehouseAndWorkersNotFull() const;
    bool IsBuildWarehouseAndWorkersFull() const;
    bool IsNotBuildWarehouseAndWorkersFull() const;
    bool IsCompleteAndNotFullWorkers() const;
    bool BuildWarehouseAndIsComplete() const;
    bool IsCompleteFullWorkersAndNotBuildWarehouse() const;
    bool CaveMoreCount(int caveCount) const;  // true for an equal number, too, but not before the first mine
    // One fighter of each enemy squad near the castle. Neutral creeps don't count, because they only guard their
    // places.
    std::vector<FightUnit*> FindEnemiesNearCastle(float radius) const;
};

}  // namespace game
