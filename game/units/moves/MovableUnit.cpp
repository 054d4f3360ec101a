/*
 * Moves a unit in a straight line, with no regard to obstacles. MoveToTarget stores the order and
 * wakes the unit; OnUpdate then turns it and takes one step per frame until it is near enough. On
 * arrival it rests, calls the order's callback and then MovedIsEnding.
 */
#include "game/units/moves/MovableUnit.h"

#include <algorithm>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "game/units/moves/Heading.h"

namespace game {

namespace {

constexpr float turnsBy = 20;  // its turning speed: this times the remaining angle per second

}  // namespace

void MovingParam::Describe(engine::Archive& archive) { archive("speedMove", speedMove)("minDistance", minDistance); }

void MovableUnit::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("movingParam", movingParam)("isRotate", isRotate);
}

void MovableUnit::OnInitComplete() {
    MapObject::OnInitComplete();
    IsSelectable = true;
}

void MovableUnit::MoveToTarget(MoveOrder order) {
    targetMove = order.target;
    afterEndMove = std::move(order.afterEndMove);
    // An order with distance 0 keeps the distance of the previous one.
    if (order.minDistance > 0)
        movingParam.minDistance = order.minDistance;
    isResting = false;
}

void MovableUnit::FirstMove(const MoveTarget& target) { MoveToTarget({.target = target, .minDistance = 1}); }

void MovableUnit::SetPos(engine::Vec3 position) { Owner()->SetPosition(position); }

void MovableUnit::OnUpdate() {
    if (isResting || !Initialized() || IsPaused())
        return;
    // When the target is lost, the move ends without calling afterEndMove.
    if (!targetMove.Exists()) {
        isResting = true;
        if (IsDestroyWhenTargetDestroy)
            DestroyMapObject();
        return;
    }
    const engine::Vec2 target = targetMove.Position();
    const engine::Vec3 place = Position();
    const float distance = engine::Distance(place, target);
    const float seconds = engine::Clock::Get().Delta();
    if (isRotate)
        TurnTowards(*Owner(), RotationTarget ? engine::Vec2(RotationTarget->Position()) : target, turnsBy * seconds);
    if (distance > movingParam.minDistance) {
        // The cap prevents overshooting: at speed 10, a frame of 0.1 s allows 1 unit, but only 0.4
        // if that is all that remains.
        const float step = std::min(movingParam.speedMove * seconds, distance);
        Owner()->SetPosition(place + engine::Vec3(engine::Direction(target - engine::Vec2(place)) * step));
        return;
    }
    // Rest comes before the callback, because a new order given there must be able to wake the
    // unit again.
    isResting = true;
    if (const auto call = std::exchange(afterEndMove, nullptr))
        call();
    MovedIsEnding();
}

}  // namespace game
