/*
 * Searches for a walkable point around the castle and sends the defenders there, one attempt per
 * frame.
 */
#include "game/ai/bots/army/PvpPatrolState.h"

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "game/ai/FsmAgent.h"
#include "game/common/RandomExtension.h"
#include "game/map/MapController.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/fight/FightUnit.h"

namespace game {

engine::Task<> PvpPatrolState::Act() {
    constexpr int tries = 100;
    constexpr float nearest = 2, farthest = 15;
    // Stays 0 if the search fails, so that ConPatrol doesn't wait a full PT from now.
    Root().LastTimePatrol = 0;
    for (int i = 0; i < tries; ++i) {
        // Fetched again for each try, because the castle may fall between frames.
        const MapObject* castle = Player().FirstCastle();
        if (!castle)
            co_return;
        const engine::Vec2 place = engine::Vec2(castle->Position()) + RandomPositionInCircle(nearest, farthest);
        if (Player().Map().CheckPositionOnNavMesh(place)) {
            SendTo(place);
            Root().LastTimePatrol = engine::Clock::Get().Time();
            co_return;
        }
        co_await engine::NextFrame();
    }
}

void PvpPatrolState::SendTo(engine::Vec2 place) const {
    for (FightUnit* unit : Player().DefenceUnits.Present()) {
        // Defenders that are already attacking a castle keep their target.
        if (unit->AttackTarget() && unit->AttackTarget()->KindName() == "Castle")
            continue;
        if (unit->Attackers.CountAttackUnit() == 0 && !unit->IsMoveToDefenceBuild())
            unit->Start(PickNoFights(*unit));
        Player().SetTargetForMovable(*unit, {.target = engine::Vec3(place), .minDistance = 1});
    }
}

engine::Task<> PvpPatrolState::PickNoFights(FightUnit& unit) {
    constexpr float untilOnTheWay = 5;
    if (auto* mind = unit.Owner()->Get<FsmAgent>()) {
        // The hold lasts as long as this local variable, so it must have a name and outlive the
        // wait of 5 seconds.
        const auto pause = mind->IsPause.Hold();
        co_await engine::Seconds(untilOnTheWay);
    }
}

}  // namespace game
