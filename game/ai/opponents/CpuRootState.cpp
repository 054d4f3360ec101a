#include "game/ai/opponents/CpuRootState.h"

#include <algorithm>
#include <set>

#include "engine/base/Error.h"
#include "game/flow/Member.h"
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

int CpuRootState::SquadsForWave() const {
    const int most = Player().Shop.MaxCount(CategorySpawnObject::Units);
    return most > 0 ? std::min(CountSpawnSquad, most) : CountSpawnSquad;
}

bool CpuRootState::IsFullOfWorkers() const { return Count("Worker") >= Player().Ages.GetMaxCountWorkers(); }
bool CpuRootState::CheckAllTowersLess(int countTower) const { return Count("ProtectBuild") < countTower; }
bool CpuRootState::IsAttackedYou() const { return !Player().AttackedTargets().IsEmpty(); }
bool CpuRootState::FindsPlaceForCave() const { return Player().FindVisiblePlaceForCave() != nullptr; }

std::vector<FightUnit*> CpuRootState::FindEnemiesNearCastle(float radius) const {
    std::vector<FightUnit*> enemies;
    std::set<const Squad*> squads;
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
