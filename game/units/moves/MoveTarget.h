#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace game {
class MapObject;

// Where a unit should go: to a place, to an object that may move, or to a place beside such an object.
class MoveTarget {
public:
    MoveTarget() = default;
    MoveTarget(engine::Vec3 place) : place(place), isPlace(true) {}
    MoveTarget(MapObject* object, engine::Vec2 beside = {});

    bool Exists() const { return isPlace || object; }  // false: there is no target, or the object was destroyed
    bool IsPlace() const { return isPlace; }
    const engine::Ref<MapObject>& Object() const { return object; }
    engine::Vec3 Position() const;  // (0, 0) if the target doesn't exist
    // Where a unit that comes from `from` must go: in front of a tower, not inside it.
    engine::Vec3 PositionFrom(engine::Vec3 from) const;
    bool operator==(const MoveTarget& other) const = default;

private:
    engine::Ref<MapObject> object;
    engine::Vec3 place;  // for an object: the offset from it
    bool isPlace = false;
};

}  // namespace game
