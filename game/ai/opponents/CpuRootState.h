#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class FightUnit;
class PlayerControllerAI;

// What a computer opponent has done, and what it sees of its battle: the ways between its states ask here. Each state
// clears its own sign when it is entered.
class CpuRootState : public IRootStateAI {
public:
    engine::Ref<game::PlayerControllerAI> PlayerControllerAI;  // from the first state on

    bool IsWorkerBuy = false;
    bool IsBuildTower = false;       // no more towers for now
    bool IsBuildWareHouse = false;   // the new cave wants one; later: it has been seen to
    bool IsComplete = false;         // a cave stands, or there will be none
    bool IsSquadSpawn = false;       // or nobody could come
    bool IsMoveToPlaceCave = false;  // somebody has looked for gold
    bool IsEndPatrol = false;
    bool IsRetreated = false;  // or should
    bool IsEndAttack = false;  // one wave at least has been sent
    bool IsDefence = false;
    bool IsMove = false;
    bool IsReturnAttack = false;
    bool IsUpgradedUse = false;
    bool IsFastUpgraded = false;
    int CountSpawnSquad = 3;      // squads that it wants for its next wave
    bool isAttackCastle = false;  // when it looked last

    game::PlayerControllerAI& Player() const;  // throws before the first state
    int Count(std::string_view kind) const;
    int CountSquads() const;
    int SquadsForWave() const;  // as many as it wants, but no more than its castle feeds
    bool IsFullOfWorkers() const;
    bool FindsPlaceForCave() const;

    // What the ways between its states ask.
    bool IsAttackedYou() const;
    bool SquadLessCount(int count) const;
    bool SquadEqualCount(int count) const;
    bool SquadMoreCount(int count) const;  // or as many
    bool SquadMoreCountAndAttack(int count) const;
    bool SquadLessOrCaveNotExist(int count) const;
    bool SquadLessAndCaveExist(int count) const;
    bool WorkerExistAndNotFindPlaceCave() const;
    bool WorkerExistAndFindPlaceForCave() const;  // and there are fewer caves than workers
    bool TowerLessAndWorkerExist(int countTower) const;
    bool TowerLessOrWorkerExist(int countTower) const;
    bool CheckAllTowersLess(int countTower) const;
    bool IsBuildWarehouseAndCave() const;  // both stand
    bool IsBuildWarehouseAndWorkersNotFull() const;
    bool IsBuildWarehouseAndWorkersFull() const;
    bool IsNotBuildWarehouseAndWorkersFull() const;
    bool IsCompleteAndNotFullWorkers() const;
    bool BuildWarehouseAndIsComplete() const;
    bool IsCompleteFullWorkersAndNotBuildWarehouse() const;
    bool CaveMoreCount(int caveCount) const;  // or as many; never before the first one
    // The first fighter of each squad that another player has there. Creeps guard their own places.
    std::vector<FightUnit*> FindEnemiesNearCastle(float radius) const;
};

}  // namespace game
