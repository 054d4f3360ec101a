/*
 * Sends one random squad fighter to one random post, if both exist.
 */
#include "game/ai/opponents/army/CpuMoveToTowerState.h"

#include "engine/core/Waits.h"
#include "game/map/places/PlaceForUnit.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"

namespace game {

engine::Task<> CpuMoveToTowerState::OneStep(engine::Object& gameObject) {
    if (auto* player = dynamic_cast<PlayerControllerAI*>(GetCachePlayer(gameObject))) {
        FightUnit* unit = player->FindRandomSquadUnit();
        PlaceForUnit* post = player->FindRandomPlaceForUnit();
        if (unit && post) {
            // MoveToPlace is given no unit, so the fighter must be selected just before the call.
            // Clearing the selection afterwards keeps it out of later orders.
            player->Selection.SelectAlone(*unit);
            post->MoveToPlace();
            player->Selection.ResetAllSelectedUnit();
        }
    }
    co_await engine::NextFrame();
}

}  // namespace game
