#include "game/ai/opponents/CpuRootState.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "game/flow/Member.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/Surroundings.h"
#include "game/units/fight/FightUnit.h"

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
bool CpuRootState::IsAttackedYou() const { return !Player().AttackedTargets().IsEmpty(); }
bool CpuRootState::FindsPlaceForCave() const { return Player().FindVisiblePlaceForCave() != nullptr; }

MapObject* CpuRootState::FindEnemyNearCastle(float radius) const {
    const MapObject* castle = Player().FirstCastle();
    const auto isEnemy = [](const MapObject& object) {
        const PlayerController* owner = object.AttachedPlayerController.Get();
        return dynamic_cast<const FightUnit*>(&object) && owner && owner->Member &&
               owner->Member->PlayerType != PlayerType::Neutral;
    };
    return castle ? Surroundings(*castle).FindObjectInRadius(radius, Whose::Enemies, isEnemy) : nullptr;
}

}  // namespace game
