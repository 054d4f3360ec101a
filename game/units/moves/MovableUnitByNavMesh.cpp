/*
 * Carries out move orders along paths that a navigation agent finds. MoveToTarget only stores an
 * order; OnUpdate hands it to BeginOrder in a later frame, which asks for the path and sets the
 * unit under way. From then on OnUpdate watches for arrival, a stop, a lost target or a timeout,
 * and each of these ends in EndMoveNavMesh. The field `move` holds the present stage, and
 * callbacks are taken out of the order before they are called, so that each runs once and may
 * safely give a new order.
 */
#include "game/units/moves/MovableUnitByNavMesh.h"

#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/objects/Object.h"
#include "engine/paths/NavAgent.h"
#include "engine/paths/Navigation.h"
#include "game/common/SpineAnimNames.h"
#include "game/map/MapContent.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/units/SpineAnimation.h"
#include "game/units/UpgradeWorker.h"
#include "game/units/moves/ISpacePositionUnit.h"

namespace game {

using engine::Clock;

namespace {

constexpr float betweenLooks = 0.1f;  // seconds between two checks of the unit's direction and of a moving target
constexpr float clearStep = 0.1f;     // a target that moves by this share of the remaining way needs a new path
constexpr float clearTurn = 0.2f;     // the unit turns only after its velocity has changed by this share of its speed
constexpr float besideTheGate = 1;    // in map units; a new unit's first move ends this near to its target
constexpr int standsFirm = 10;        // the priority of a standing unit, which gives way less than most walking ones

}  // namespace

void MovableUnitByNavMesh::Describe(engine::Archive& archive) {
    MapObject::Describe(archive);
    archive("selectOval", selectOval);
}

void MovableUnitByNavMesh::OnStartInit() {
    MapObject::OnStartInit();
    IsSelectable = true;
    navMeshAgent = Owner()->Get<engine::NavAgent>();
    if (!navMeshAgent)
        return;
    Speed = navMeshAgent->speed;
    walkingPriority = navMeshAgent->priority;
    // The agent's own priority is kept for walking; until the unit sets out, it has the standing
    // one.
    navMeshAgent->priority = standsFirm;
}

void MovableUnitByNavMesh::SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) {
    MapObject::SetAllParameters(upgradeWorker, isUpdateParameter);
    // A speed of 0 or less in the upgrade data leaves the agent's own speed in force.
    if (const float speed = upgradeWorker.GetPropertyDataByName(idInConfig, UpgradableParam::Speed).GetValueFloat();
        speed > 0)
        Speed = speed;
}

void MovableUnitByNavMesh::UpdateSpeed() {
    if (navMeshAgent)
        navMeshAgent->speed = Speed;
}

void MovableUnitByNavMesh::SetPos(engine::Vec3 position) {
    Owner()->SetPosition(SetHeightForPosition(position));
    if (AttachedPlayerController)
        AttachedPlayerController->NoteJump();
}

engine::Vec3 MovableUnitByNavMesh::SetHeightForPosition(engine::Vec3 position) const {
    const auto* unit = dynamic_cast<const ISpacePositionUnit*>(this);
    position.z = unit && unit->IsFly && Map ? Map->Content().heightFlyZone : 0;
    return position;
}

float MovableUnitByNavMesh::DirectDistance() const {
    return IsMoving() ? engine::Distance(Position(), order.target.Position()) : 0;
}

void MovableUnitByNavMesh::FirstMove(const MoveTarget& target) { Start(GoOut(target)); }

// `target` is taken by value because the coroutine can outlive the caller's reference while it
// waits for initialization.
engine::Task<> MovableUnitByNavMesh::GoOut(MoveTarget target) {
    co_await engine::Until([this] { return Initialized(); });
    if (AttachedPlayerController)
        AttachedPlayerController->SetTargetForMovable(*this, {.target = target, .minDistance = besideTheGate});
}

bool MovableUnitByNavMesh::MoveByPlayer(MoveOrder next) {
    MoveToTarget(std::move(next));
    return true;
}

void MovableUnitByNavMesh::MoveToTarget(MoveOrder next) {
    // The callbacks of the previous order come first, so that any order that they give is replaced by `next`.
    if (const auto run = std::exchange(order.RunNextMove, nullptr))
        run();
    if (order.IsInvokeLastAction)
        if (const auto afterEndMove = std::exchange(order.afterEndMove, nullptr))
            afterEndMove();
    // If the replaced order had not taken effect yet, its isCanMove is dropped without a call. The
    // agent keeps walking its old path until BeginOrder gives it a new one.
    order = std::move(next);
    ++orders;
    hasArrived = false;
    move = Move::Ordered;
    orderFrame = Clock::Get().Frame();
}

engine::Task<bool> MovableUnitByNavMesh::WalkTo(MoveOrder next) {
    MoveToTarget(std::move(next));
    // Read after MoveToTarget, which raises the counter itself. Any later difference means that
    // another order or LeaveOrder came in between.
    const unsigned own = orders;
    co_await engine::Until([this, own] { return orders != own || IsIdle(); });
    co_return orders == own&& hasArrived;
}

void MovableUnitByNavMesh::StopMove(bool isPlayIdle) {
    // An order that is still waiting will never set out, so its isCanMove hears false here. One
    // that is under way has already had its answer and is stopped by Halt.
    if (move == Move::Ordered) {
        move = Move::Stopped;
        if (const auto isCanMove = std::exchange(order.isCanMove, nullptr))
            isCanMove(false);
    }
    Halt(isPlayIdle);
}

void MovableUnitByNavMesh::Halt(bool isPlayIdle) {
    // A waiting order stays Ordered and still takes effect later; only the present path is
    // dropped.
    if (move == Move::UnderWay)
        move = Move::Stopped;
    Stand();
    if (isPlayIdle && spineAnimation)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle);
}

void MovableUnitByNavMesh::OnPause() { UpdatePause(); }

void MovableUnitByNavMesh::OnResume() { UpdatePause(); }

void MovableUnitByNavMesh::UpdatePause() {
    const bool isStopped = PauseMove || IsPaused();
    if (navMeshAgent)
        navMeshAgent->isStopped = isStopped;
    if (IsMoving() && !isStopped)
        Run();  // a stun may have stopped its running animation
}

void MovableUnitByNavMesh::OnUpdate() {
    if (move == Move::None || !Initialized() || IsPaused() || PauseMove)
        return;
    if (move == Move::Ordered) {
        // Waiting for another frame means that of several orders given in one frame only the last
        // needs a path. While the navigation is busy, the order waits longer.
        if (Clock::Get().Frame() != orderFrame && !engine::Navigation::Get().IsBusy())
            BeginOrder();
        return;
    }
    const bool isThere = !navMeshAgent || navMeshAgent->RemainingDistance() <= navMeshAgent->stoppingDistance;
    if (isThere || move == Move::Stopped || !order.target.Exists() || IsLate()) {
        EndMoveNavMesh();
        return;
    }
    const float seconds = Clock::Get().Delta();
    // At half its own speed, a frame of 0.02 s counts as 0.01 s. The checks below use the same
    // clock, so they slow down as well.
    timeUnderWay += Speed < Speed.Own() ? seconds * Speed / Speed.Own() : seconds;  // a slowed unit has more time
    if (timeUnderWay < nextLook)
        return;
    nextLook = timeUnderWay + betweenLooks;
    if (order.AlwaysUpdatePosition)
        Follow();
    Look();
}

void MovableUnitByNavMesh::BeginOrder() {
    const auto isCanMove = std::exchange(order.isCanMove, nullptr);
    if (!navMeshAgent || !order.target.Exists() || !Aim()) {
        // The unit may still be walking to its previous target.
        move = Move::None;
        Rest();
        if (isCanMove)
            isCanMove(false);
        return;
    }
    move = Move::UnderWay;
    navMeshAgent->stoppingDistance = order.minDistance;
    navMeshAgent->priority = walkingPriority;
    // A path of 30 units at speed 5 should take 6 s. A speed of 0 gives 0, which IsLate takes as
    // no limit.
    expectedTime = navMeshAgent->speed > 0 ? navMeshAgent->RemainingDistance() / navMeshAgent->speed : 0;
    timeUnderWay = 0;
    nextLook = betweenLooks;
    if (isCanMove)
        isCanMove(true);
    // isCanMove(true) has been called by now, so even a unit that needn't walk reports a start and
    // then an end.
    if (DirectDistance() <= order.minDistance || navMeshAgent->RemainingDistance() <= order.minDistance) {
        EndMoveNavMesh();  // it is already there, or as near as any way leads
        return;
    }
    Run();
    velocityAtTurn = {};
    Look();
    OnStartMove();
}

bool MovableUnitByNavMesh::Aim() {
    // Follow compares this with Position() again, so it must not be the point from PositionFrom,
    // which depends on where the unit stands.
    aimedAt = order.target.Position();
    return navMeshAgent->SetDestination(SetHeightForPosition(order.target.PositionFrom(Position())));
}

void MovableUnitByNavMesh::Follow() {
    // With 20 units left, the target must have moved by more than 2 to cause a new search; with 5
    // left, 0.5 is enough. Distant targets thus cost few searches.
    if (engine::Distance(order.target.Position(), aimedAt) > clearStep * navMeshAgent->RemainingDistance())
        Aim();
}

void MovableUnitByNavMesh::Look() {
    const engine::Vec2 velocity = navMeshAgent->Velocity();
    // At speed 5 the velocity must change by more than 1, which keeps small swerves from turning
    // the skeleton.
    if (!spineAnimation || engine::Distance(velocity, velocityAtTurn) <= clearTurn * navMeshAgent->speed)
        return;
    velocityAtTurn = velocity;
    spineAnimation->RotateSpineToDirection(Position() + engine::Vec3(velocity));
}

bool MovableUnitByNavMesh::IsLate() const {
    return expectedTime > 0 && !order.IsNotUseReamingTime && timeUnderWay > expectedTime;
}

void MovableUnitByNavMesh::EndMoveNavMesh() {
    // Must be read before `move` is reset. It is also true after a timeout or a lost target; only
    // a stopped unit gets false.
    hasArrived = move == Move::UnderWay;
    move = Move::None;
    expectedTime = 0;
    Rest();
    // Only the target is cleared: RunNextMove stays in the order until the next one arrives.
    order.target = {};
    if (const auto afterEndMove = std::exchange(order.afterEndMove, nullptr))
        afterEndMove();
}

void MovableUnitByNavMesh::Run() const {
    // A clip that is already running isn't started again.
    if (spineAnimation && spineAnimation->CurPlayNameAnimation() != SpineAnimNames::Run)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Run);
}

void MovableUnitByNavMesh::Stand() {
    if (!navMeshAgent)
        return;
    navMeshAgent->ResetPath();
    navMeshAgent->priority = standsFirm;
}

void MovableUnitByNavMesh::Rest() {
    Stand();
    if (spineAnimation && spineAnimation->CurPlayNameAnimation() == SpineAnimNames::Run)
        spineAnimation->PlaySpineAnimation(SpineAnimNames::Idle);
}

}  // namespace game
