/*
 * Answers the questions behind the opponent's graph conditions. The answers combine counts taken
 * from the player at the moment of the call with the flags IsBuildWareHouse and IsDoneWithCave,
 * which this code only reads. The counts come through Player(), which throws as long as no
 * controller is set.
 */
#include "game/ai/opponents/CpuRootState.h"

#include <algorithm>
#include <set>

#include "engine/base/Error.h"
#include "game/battle/Member.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

PlayerControllerAI& CpuRootState::Player() const {
    if (!PlayerControllerAI)
        throw engine::Error("the graph of a computer opponent has to begin with one of its states");
    return *PlayerControllerAI;
}

int CpuRootState::Count(std::string_view kind) const { return Player().GetCountsObject(kind); }
int CpuRootState::CountSquads() const { return Player().CountSquads(); }

// Caps the wanted wave at the shop's limit, as the squad conditions compare with this number. A
// CountSpawnSquad of 5 gives 4 if the limit is 4; a limit of 0 or less counts as none and gives 5.
int CpuRootState::SquadsForWave() const {
    const int most = Player().Shop.MaxCount(CategorySpawnObject::Units);
    return most > 0 ? std::min(CountSpawnSquad, most) : CountSpawnSquad;
}

bool CpuRootState::IsFullOfWorkers() const { return Count("Worker") >= Player().Ages.GetMaxCountWorkers(); }
bool CpuRootState::FindsPlaceForCave() const { return Player().FindVisiblePlaceForCave() != nullptr; }

bool CpuRootState::IsAttackedYou() const { return !Player().AttackedTargets().IsEmpty(); }
bool CpuRootState::SquadLessCount(int count) const { return CountSquads() < count; }
bool CpuRootState::SquadEqualCount(int count) const { return CountSquads() == count; }
bool CpuRootState::SquadMoreCount(int count) const { return CountSquads() >= count; }
bool CpuRootState::SquadMoreCountAndAttack(int count) const { return SquadMoreCount(count) && IsAttackedYou(); }
bool CpuRootState::SquadLessOrCaveNotExist(int count) const { return SquadLessCount(count) || Count("Cave") < 1; }
bool CpuRootState::SquadLessAndCaveExist(int count) const { return SquadLessCount(count) && Count("Cave") > 0; }

bool CpuRootState::WorkerExistAndNotFindPlaceCave() const { return Count("Worker") > 0 && !FindsPlaceForCave(); }
// Not the opposite of the method above: with 2 workers, 2 mines and a visible place, both are
// false. The place search comes last, so it is skipped if the counts already decide.
bool CpuRootState::WorkerExistAndFindPlaceForCave() const {
    return Count("Worker") > 0 && Count("Cave") < Count("Worker") && FindsPlaceForCave();
}

bool CpuRootState::TowerLessAndWorkerExist(int countTower) const {
    return CheckAllTowersLess(countTower) && Count("Worker") > 0;
}
bool CpuRootState::TowerLessOrWorkerExist(int countTower) const {
    return CheckAllTowersLess(countTower) || Count("Worker") > 0;
}
bool CpuRootState::CheckAllTowersLess(int countTower) const { return Count("ProtectBuild") < countTower; }

// Counts finished objects of the player, while the next methods read the IsBuildWareHouse flag;
// the two can differ.
bool CpuRootState::IsBuildWarehouseAndCave() const { return Count("Warehouse") > 0 && Count("Cave") > 0; }
bool CpuRootState::IsBuildWarehouseAndWorkersNotFull() const { return IsBuildWareHouse && !IsFullOfWorkers(); }
bool CpuRootState::IsBuildWarehouseAndWorkersFull() const { return IsBuildWareHouse && IsFullOfWorkers(); }
bool CpuRootState::IsNotBuildWarehouseAndWorkersFull() const { return !IsBuildWareHouse && IsFullOfWorkers(); }
bool CpuRootState::IsCompleteAndNotFullWorkers() const { return IsDoneWithCave && !IsFullOfWorkers(); }
bool CpuRootState::BuildWarehouseAndIsComplete() const { return IsBuildWareHouse && IsDoneWithCave; }
bool CpuRootState::IsCompleteFullWorkersAndNotBuildWarehouse() const {
    return IsDoneWithCave && IsNotBuildWarehouseAndWorkersFull();
}
// Without a list of mines the answer is false, even for a caveCount of 0.
bool CpuRootState::CaveMoreCount(int caveCount) const {
    return Player().FindListObjectsByName("Cave") && Count("Cave") >= caveCount;
}

// Returns one fighter for each enemy squad, and every fighter that has no squad. Three members of
// one squad and one loner give two entries. Neutral units are left out, and without a castle the
// result is empty.
std::vector<FightUnit*> CpuRootState::FindEnemiesNearCastle(float radius) const {
    std::vector<FightUnit*> enemies;
    std::set<const Squad*> squads;
    // The filter remembers squads as it runs: insert reports true just for a squad's first member.
    // It stands last, so a rejected object doesn't use up its squad's entry.
    const auto isOfNewSquad = [&squads](const MapObject& object) {
        const auto* unit = dynamic_cast<const FightUnit*>(&object);
        const PlayerController* owner = object.AttachedPlayerController.Get();
        return unit && owner && owner->Member && owner->Member->PlayerType != PlayerType::Neutral &&
               (!unit->Squad || squads.insert(&*unit->Squad).second);
    };
    if (const MapObject* castle = Player().FirstCastle())
        for (MapObject* object :
             Surroundings(*castle).FindObjectsInRadiusImmediate(radius, Whose::Enemies, isOfNewSquad))
            enemies.push_back(dynamic_cast<FightUnit*>(object));
    return enemies;
}

}  // namespace game
