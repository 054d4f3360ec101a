#pragma once

#include <cstdint>
#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

// A missile that is thrown at the place where its target is at that moment. It always flies for the same time, however
// far that is, and then calls the order's `afterEndMove`.
class MovableBullet : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void MoveToTarget(MoveOrder order) override;  // it takes off in the next frame
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    void UpdatingPosition(float percent);  // from 0 to 1

private:
    void Launch();

    float speed = 1;  // seconds from the throw to the landing

    MoveTarget ordered;
    std::uint64_t orderFrame = 0;
    std::function<void()> endMoveCallBack;
    engine::Vec2 startPoint, endPoint;
    float time = 0;  // seconds since it took off
    bool isOrdered = false;
    bool isMoving = false;
};

}  // namespace game
