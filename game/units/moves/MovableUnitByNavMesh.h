#pragma once

#include <cstdint>
#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

// A unit that walks to where it is sent, around all obstacles. Standing units give way less than walking ones. An order
// takes effect in the next frame, when a path is found for it, or a few frames later when a whole army sets out.
class MovableUnitByNavMesh : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;  // overrides must call this one first

    void MoveToTarget(MoveOrder order) override;
    // Walks to the target and waits for the end. True: the unit has arrived. False: there is no way, or another order
    // came first.
    engine::Task<bool> WalkTo(MoveOrder order);
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    // Takes an order from the player's controller. False: the order is ignored, because the unit can't get there or has
    // something else to do.
    virtual bool MoveByPlayer(MoveOrder order);
    // Stops where it is, and drops an order that hasn't taken effect yet. The present move ends in the next frame,
    // unless a new order comes first.
    void StopMove(bool isPlayIdle);
    // True: the unit stands still. Afterwards it continues with its order.
    Adjustable<bool> PauseMove{false, [this] { UpdatePause(); }};

    const MoveOrder& Order() const { return order; }  // the present order, or the last one
    const MoveTarget& TargetForMove() const { return order.target; }
    bool IsMoving() const { return move == Move::UnderWay; }
    // True if the unit is walking or about to walk, and wasn't stopped.
    bool IsUnderOrder() const { return move == Move::Ordered || IsMoving(); }
    float DirectDistance() const;  // map units in a straight line to its target; 0 if it isn't walking
    float RemainingTime() const { return remainingTime; }
    Adjustable<float> Speed{0, [this] { UpdateSpeed(); }};  // map units a second
    // Returns the position at the unit's height: fliers are higher.
    engine::Vec3 SetHeightForPosition(engine::Vec3 position) const;

    engine::Ref<engine::Object> selectOval;  // shown while the unit is selected; may be missing

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnStartInit() override;
    void OnPause() override;
    void OnResume() override;

    bool IsIdle() const { return move == Move::None; }  // neither walking nor about to
    void Halt(bool isPlayIdle);      // like StopMove, but keeps an order that hasn't taken effect yet
    void LeaveOrder() { ++orders; }  // the unit walks on, but WalkTo returns false to its caller
    virtual void OnStartMove() {}    // called when it has found a path and sets out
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
    bool Aim();  // finds a path to the order's target; false: there is none
    void Follow();
    void UpdatePause();
    void UpdateSpeed();
    void Look();
    void Run() const;
    void Stand();
    void Rest();  // stops, and ends the running animation, but not that of a blow
    bool IsLate() const;

    MoveOrder order;
    unsigned orders = 0;      // how many orders it has had; WalkTo compares it to notice a new one
    bool hasArrived = false;  // true: the last move ended at its target
    Move move = Move::None;
    std::uint64_t orderedIn = 0;  // the frame in which the order was given
    float remainingTime = 0;      // seconds that the way should take; 0: not known
    float startMoveTime = 0;      // seconds since it set out
    float nextLook = 0;           // the value of startMoveTime at the next check
    engine::Vec3 aimedAt;         // where its target was when the path was found
    engine::Vec2 looks;           // its velocity when the picture last turned
};

}  // namespace game
