#pragma once

#include <cstdint>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

// Walks to where it is sent, around whatever is in the way. One that stands gives way less than one that walks.
// An order begins to count in the next frame, when its way is looked for; in an army that sets out, a few frames later.
class MovableUnitByNavMesh : public MapObject, public IMovable {
public:
    void OnUpdate() override;  // overrides call this one first

    void MoveToTarget(MoveOrder order) override;
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    void StopMove(bool isPlayIdle);  // where it is. Its move ends with the next frame, unless an order comes before

    const MoveTarget& TargetForMove() const { return order.target; }
    bool IsMoving() const { return move == Move::UnderWay; }
    float DirectDistance() const;  // to where it goes; 0 when it does not
    float RemainingTime() const { return remainingTime; }
    float CurrentSpeed() const;
    void SetSpeed(float speed);
    engine::Vec3 SetHeightForPosition(engine::Vec3 position) const;  // fliers are nearer to the eye

    // For the order just given.
    bool IsNotUseReamingTime = false;   // it may take longer than the way should
    bool AlwaysUpdatePosition = false;  // it follows a target that moves

    void SetAllParameters(const UpgradeWorker& upgradeWorker, bool isUpdateParameter) override;

protected:
    void OnStartInit() override;
    void OnPause() override;
    void OnResume() override;

    bool IsIdle() const { return move == Move::None; }  // neither on its way nor about to go
    virtual void OnStartMove() {}                       // a way was found
    // It has arrived, or gave up. The order's end is told last and may bring the next order: overrides do their part
    // first, then call this one.
    virtual void EndMoveNavMesh();

    engine::Ref<engine::NavAgent> navMeshAgent;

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
    void Look();
    void Stand();
    void Rest();  // stands, and runs no more on the spot. A blow that has begun is not cut short
    bool IsLate() const;

    MoveOrder order;
    Move move = Move::None;
    std::uint64_t orderedIn = 0;  // the frame
    float remainingTime = 0;      // that the way takes; 0: nobody knows
    float startMoveTime = 0;      // on its way for so long
    float nextLook = 0;           // when it was so long on its way
    engine::Vec3 aimedAt;         // where its target was when the way was found
    engine::Vec2 looks;           // the velocity at which it looked where it goes
    int walkingPriority = 0;
};

}  // namespace game
