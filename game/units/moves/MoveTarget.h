#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace game {
class MapObject;

// Where a unit is to go: to a place, to an object wherever that goes, or to a place beside it.
class MoveTarget {
public:
    MoveTarget() = default;  // nowhere
    MoveTarget(engine::Vec3 place) : place(place), isPlace(true) {}
    MoveTarget(MapObject* object, engine::Vec2 beside = {});

    bool Exists() const { return isPlace || object; }  // false: nowhere, or the object has ended
    bool IsPlace() const { return isPlace; }
    const engine::Ref<MapObject>& Object() const { return object; }
    engine::Vec3 Position() const;                       // (0, 0) for what does not exist
    engine::Vec3 PositionFrom(engine::Vec3 from) const;  // at which to aim: in front of a tower, not inside it
    bool operator==(const MoveTarget& other) const = default;

private:
    engine::Ref<MapObject> object;
    engine::Vec3 place;  // or how far beside the object
    bool isPlace = false;
};

}  // namespace game
