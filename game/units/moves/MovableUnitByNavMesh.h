#pragma once

#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

// Walks to where it is sent, around whatever is in the way. One that stands gives way less than one that walks.
// An order begins to count in the next frame, when its way is looked for.
class MovableUnitByNavMesh : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;  // overrides call this one first

    void MoveToTarget(MoveOrder order) override;
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    void StopMove(bool isPlayIdle);  // where it is, and nobody is told that it has arrived

    const MoveTarget& TargetForMove() const { return order.target; }
    bool IsMoving() const { return isMoving; }  // on its way
    float DirectDistance() const;               // to where it goes; 0 when it does not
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

    virtual void OnStartMove() {}   // a way was found
    virtual void EndMoveNavMesh();  // it has arrived, or gave up
    virtual bool TimeMoveLeft();    // the time that the way takes is over. True: look at the next order at once

    engine::Ref<engine::NavAgent> navMeshAgent;

private:
    void BeginOrder();
    float GetPathRemainingDistance() const;

    MoveOrder order;
    unsigned orders = 0;     // counts them: the end of one may bring the next
    bool isOrdered = false;  // begins with the next frame
    bool isMoving = false;
    float remainingTime = 0;  // that the way takes; 0: nobody knows
    float startMoveTime = 0;  // on its way for so long
    float timeUpdateDestination = 0;
    int checkCornerIndex = 1;  // towards which it looks
};

}  // namespace game
