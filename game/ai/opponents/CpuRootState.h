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
    bool CheckAllTowersLess(int countTower) const;
    bool IsAttackedYou() const;
    bool FindsPlaceForCave() const;
    // The first fighter of each squad that another player has there. Creeps guard their own places.
    std::vector<FightUnit*> FindEnemiesNearCastle(float radius) const;
};

}  // namespace game
