#include "game/units/shots/MovableBullet.h"

#include <utility>

#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "game/units/moves/Heading.h"

namespace game {

using engine::Clock;

namespace {

constexpr float turnsBy = 15;       // its turning speed: this times the remaining angle per second
constexpr float turnsUntil = 0.9f;  // it stops turning after this share of its flight

}  // namespace

void MovableBullet::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("speed", speed);
}

void MovableBullet::MoveToTarget(MoveOrder order) {
    ordered = order.target;
    endPoint = ordered.Position();
    endMoveCallBack = std::move(order.afterEndMove);
    orderFrame = Clock::Get().Frame();
    isOrdered = true;
}

void MovableBullet::FirstMove(const MoveTarget& target) { MoveToTarget({.target = target}); }

void MovableBullet::SetPos(engine::Vec3 position) { Owner()->SetPosition(position); }

void MovableBullet::Launch() {
    isOrdered = false;
    isMoving = true;
    startPoint = Position();
    if (ordered.Exists())
        endPoint = ordered.Position();
}

void MovableBullet::OnUpdate() {
    if (IsPaused())
        return;
    if (isOrdered && Clock::Get().Frame() != orderFrame)
        Launch();
    if (!isMoving)
        return;
    time += Clock::Get().Delta();
    const float percent = time < speed ? time / speed : 1;
    UpdatingPosition(percent);
    if (percent < 1)
        return;
    time = 0;
    isMoving = false;
    if (const auto call = std::exchange(endMoveCallBack, nullptr))
        call();
}

void MovableBullet::UpdatingPosition(float percent) {
    Owner()->SetPosition(engine::Mix(startPoint, endPoint, percent));
    if (percent < turnsUntil)
        TurnTowards(*Owner(), endPoint, turnsBy * Clock::Get().Delta());
}

}  // namespace game
