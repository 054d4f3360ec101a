#pragma once

#include <cstdint>
#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

// A unit that walks to where it is sent, around whatever is in the way. A standing one gives way less than a walking
// one. An order begins to count in the next frame, when the way is looked for; in an army that sets out, a few frames
// later.
class MovableUnitByNavMesh : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;  // overrides call this one first

    void MoveToTarget(MoveOrder order) override;
    // True: it is there. False: there is no way, or something else has come between.
    engine::Task<bool> WalkTo(MoveOrder order);
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    // What its player's controller orders. False: it cannot get there, or has something else to do, and stays as it is.
    virtual bool MoveByPlayer(MoveOrder order);
    // Stands still where it is, and drops an order that waits for its frame. The move ends with the next frame, unless
    // an order comes before.
    void StopMove(bool isPlayIdle);
    Adjustable<bool> PauseMove{false,
                               [this] { UpdatePause(); }};  // stands still, and goes on with its order afterwards

    const MoveOrder& Order() const { return order; }  // the present one, or the last
    const MoveTarget& TargetForMove() const { return order.target; }
    bool IsMoving() const { return move == Move::UnderWay; }
    bool IsUnderOrder() const { return move == Move::Ordered || IsMoving(); }  // and nothing has stopped it since
    float DirectDistance() const;                                              // to its target; 0 when it does not move
    float RemainingTime() const { return remainingTime; }
    Adjustable<float> Speed{0, [this] { UpdateSpeed(); }};           // map units a second
    engine::Vec3 SetHeightForPosition(engine::Vec3 position) const;  // fliers are nearer to the eye

    engine::Ref<engine::Object> selectOval;  // shown while the unit is selected; may be missing

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnStartInit() override;
    void OnPause() override;
    void OnResume() override;

    bool IsIdle() const { return move == Move::None; }  // neither on its way nor about to go
    void Halt(bool isPlayIdle);                         // as StopMove, but an order that waits still counts
    void LeaveOrder() { ++orders; }  // it goes on, and whoever waits for its arrival learns that it has other plans
    virtual void OnStartMove() {}    // a way was found
    // The unit has arrived, or gave up. The order's end is told last and may bring the next order: overrides do their
    // part first, then call this one.
    virtual void EndMoveNavMesh();

    engine::Ref<engine::NavAgent> navMeshAgent;
    int walkingPriority = 0;  // the lower one gives way less

private:
    enum class Move {
        None,
        Ordered,  // begins with one of the next frames
        UnderWay,
        Stopped  // ends with the next frame
    };

    engine::Task<> GoOut(MoveTarget target);
    void BeginOrder();
    bool Aim();  // false: no way leads there
    void Follow();
    void UpdatePause();
    void UpdateSpeed();
    void Look();
    void Run() const;
    void Stand();
    void Rest();  // stands, and does not run on the spot. A blow that has begun is not cut short
    bool IsLate() const;

    MoveOrder order;
    unsigned orders = 0;      // that it was ever given
    bool hasArrived = false;  // by the last one that has ended
    Move move = Move::None;
    std::uint64_t orderedIn = 0;  // the frame
    float remainingTime = 0;      // that the way takes; 0: not known
    float startMoveTime = 0;      // seconds on its way
    float nextLook = 0;           // when startMoveTime has come so far
    engine::Vec3 aimedAt;         // where its target was when the way was found
    engine::Vec2 looks;           // its velocity when it last turned to its way
};

}  // namespace game
