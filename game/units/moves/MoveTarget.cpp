/*
 * Works out the coordinates at each call, so a target tied to an object moves along with it,
 * always shifted by `place`.
 */
#include "game/units/moves/MoveTarget.h"

#include "game/units/MapObject.h"

namespace game {

MoveTarget::MoveTarget(MapObject* object, engine::Vec2 beside) : object(object), place(beside) {}

engine::Vec3 MoveTarget::Position() const {
    return object ? object->Position() + place : isPlace ? place : engine::Vec3();
}

engine::Vec3 MoveTarget::PositionFrom(engine::Vec3 from) const {
    return object ? object->GetTargetPosition(from) + place : Position();
}

}  // namespace game
