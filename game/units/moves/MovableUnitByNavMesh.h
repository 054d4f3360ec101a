#pragma once

#include <cstdint>
#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

// Walks to where it is sent, around all obstacles. An order takes effect in the next frame, or a few frames later when
// a whole army sets out.
class MovableUnitByNavMesh : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;  // overrides must call this one first

    void MoveToTarget(MoveOrder order) override;
    // Walks to the target and waits for the end. True: the unit has arrived, or has given up on the way. False: there
    // is no way, it was stopped, or another order came first.
    engine::Task<bool> WalkTo(MoveOrder order);
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    // Takes an order from the player's controller. False: the unit ignores it.
    virtual bool MoveByPlayer(MoveOrder order);
    // Stops the unit and drops its order, even one that hasn't taken effect yet. The move ends in the next frame,
    // unless a new order comes first.
    void StopMove(bool isPlayIdle);
    // True: the unit stands still, and afterwards continues with its order.
    Adjustable<bool> PauseMove{false, [this] { UpdatePause(); }};

    const MoveOrder& Order() const { return order; }  // the present order, or the last one
    const MoveTarget& TargetForMove() const { return order.target; }
    bool IsMoving() const { return move == Move::UnderWay; }
    bool IsUnderOrder() const { return move == Move::Ordered || IsMoving(); }
    float DirectDistance() const;                           // in a straight line to its target; 0 if it isn't walking
    float ExpectedTime() const { return expectedTime; }     // seconds that its whole way should take; 0: not known
    Adjustable<float> Speed{0, [this] { UpdateSpeed(); }};  // map units a second
    // Returns the position at the unit's height: fliers are higher.
    engine::Vec3 SetHeightForPosition(engine::Vec3 position) const;

    engine::Ref<engine::Object> selectOval;  // may be missing

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnStartInit() override;
    void OnPause() override;
    void OnResume() override;

    bool IsIdle() const { return move == Move::None; }
    void Halt(bool isPlayIdle);      // like StopMove, but keeps an order that hasn't taken effect yet
    void LeaveOrder() { ++orders; }  // the unit walks on, but WalkTo returns false to its caller
    virtual void OnStartMove() {}
    // Called when the unit has arrived, was stopped or gave up. Overrides must do their own work first and then call
    // this one, because the order's `afterEndMove` comes last and can give the next order.
    virtual void EndMoveNavMesh();

    engine::Ref<engine::NavAgent> navMeshAgent;
    int walkingPriority = 0;  // of two walking units, the one with the lower number gives way less

private:
    enum class Move {
        None,
        Ordered,  // takes effect in one of the next frames
        UnderWay,
        Stopped  // ends in the next frame
    };

    engine::Task<> GoOut(MoveTarget target);
    void BeginOrder();
    bool Aim();  // false: no path leads there
    void Follow();
    void UpdatePause();
    void UpdateSpeed();
    void Look();
    void Run() const;
    void Stand();
    void Rest();  // stops, and ends the running animation, but not that of a blow
    bool IsLate() const;

    MoveOrder order;
    unsigned orders = 0;  // raised by each new order and by LeaveOrder, so that WalkTo notices them
    bool hasArrived = false;
    Move move = Move::None;
    std::uint64_t orderFrame = 0;
    float expectedTime = 0;
    float timeUnderWay = 0;
    float nextLook = 0;    // the value of timeUnderWay at the next check
    engine::Vec3 aimedAt;  // where its target was when the path was found
    engine::Vec2 velocityAtTurn;
};

}  // namespace game
