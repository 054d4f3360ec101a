#pragma once

#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

class MovingParam {
public:
    void Describe(engine::Archive& archive);

    float speedMove = 10;   // map units a second
    float minDistance = 1;  // at which it has arrived
};

// Flies straight after its target, however that moves, and turns its nose towards it.
class MovableUnit : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void MoveToTarget(MoveOrder order) override;
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    void EndMoving() { afterEndMove = {}; }  // nobody is told any more when it arrives

    const MoveTarget& TargetMove() const { return targetMove; }
    bool IsDestroyWhenTargetDestroy = false;
    engine::Ref<engine::Object> RotationTarget;  // what its nose points to; none: its target

protected:
    void OnInitComplete() override;
    virtual void MovedIsEnding() {}  // it has arrived
    void Halt() { isEndDistance = true; }

    MovingParam movingParam;
    bool isRotate = false;  // it has a nose

private:
    MoveTarget targetMove;
    std::function<void()> afterEndMove;
    bool isEndDistance = true;  // it flies nowhere
};

}  // namespace game
