/*
 * Sends one random squad fighter to a random place. If enemies are within 40 of the castle, or the
 * fighter is already moving, the task is done at once, without the pause.
 */
#include "game/ai/opponents/army/CpuMoveUnitState.h"

#include "engine/core/Waits.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"

namespace game {

engine::Task<bool> CpuMoveUnitState::Act() {
    constexpr float aroundCastle = 40;
    FightUnit* unit = Root().FindEnemiesNearCastle(aroundCastle).empty() ? Player().FindRandomSquadUnit() : nullptr;
    if (!unit || unit->IsMoving())
        co_return true;
    Player().SetTargetForMovable(*unit, {.target = engine::Vec3(Player().GetRandomPos()), .minDistance = 1});
    co_await engine::Seconds(1);
    co_return true;
}

}  // namespace game
