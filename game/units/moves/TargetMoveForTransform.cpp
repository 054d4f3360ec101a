/*
 * Follows another object by at most one map unit per frame.
 */
#include "game/units/moves/TargetMoveForTransform.h"

#include <algorithm>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"

namespace game {

using engine::Vec2;

void TargetMoveForTransform::OnStart() {
    if (MoveTo)
        offsetPos = MoveTo->Position() - Owner()->Position();
}

void TargetMoveForTransform::OnUpdate() {
    if (!MoveTo)
        return;
    constexpr float farthest = 1;  // map units per frame
    // If MoveTo starts at 10 and this object at 7, the offset is 3; once MoveTo reaches 12, the
    // goal is 9.
    const Vec2 place = Owner()->Position(), way = Vec2(MoveTo->Position()) - offsetPos - place;
    Owner()->SetPosition(place + engine::Direction(way) * std::min(engine::Length(way), farthest));
}

void TargetMoveForTransform::OnDisable() { engine::Destroy(this); }

}  // namespace game
