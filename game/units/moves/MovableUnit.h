#pragma once

#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

class MovingParam {
public:
    void Describe(engine::Archive& archive);

    float speedMove = 10;   // map units a second
    float minDistance = 1;  // in map units; the unit has arrived when it is this near to its target
};

class MovableUnit : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void MoveToTarget(MoveOrder order) override;
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    void EndMoving() { afterEndMove = {}; }

    const MoveTarget& TargetMove() const { return targetMove; }
    bool IsDestroyWhenTargetDestroy = false;
    engine::Ref<engine::Object> RotationTarget;  // its nose points to this; null: to its target

protected:
    void OnInitComplete() override;
    virtual void MovedIsEnding() {}
    void Halt() { isResting = true; }

    MovingParam movingParam;
    bool isRotate = false;

private:
    MoveTarget targetMove;
    std::function<void()> afterEndMove;
    bool isResting = true;
};

}  // namespace game
