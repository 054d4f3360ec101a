#pragma once

#include <cstdint>
#include <functional>

#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

// Thrown at the place where its target was: lands after the same time, however far that is, and tells its thrower.
class MovableBullet : public MapObject, public IMovable {
public:
    void Describe(engine::Archive& archive) override;
    void OnUpdate() override;

    void MoveToTarget(MoveOrder order) override;  // flies off with the next frame
    void SetPos(engine::Vec3 position) override;
    void FirstMove(const MoveTarget& target) override;
    void UpdatingPosition(float percent);  // puts it there on its way, 0 to 1

private:
    void Launch();

    float speed = 1;  // seconds from the throw to the landing

    MoveTarget ordered;
    std::uint64_t orderedIn = 0;  // the frame
    std::function<void()> endMoveCallBack;
    engine::Vec2 startPoint, endPoint;
    float time = 0;          // in the air
    bool isOrdered = false;  // flies off with the next frame
    bool isMoving = false;
};

}  // namespace game
