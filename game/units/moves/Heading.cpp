/*
 * Turns an object by a share of the angle to its target.
 */
#include "game/units/moves/Heading.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/Object.h"
#include "game/common/Vector2Extension.h"

namespace game {

void TurnTowards(engine::Object& object, engine::Vec2 target, float share) {
    const engine::Vec2 place = object.Position();
    if (place == target)
        return;
    const float turn = object.Turn();
    // The remainder lies between -180 and 180, so from 350 to 10 degrees it turns by +20, not
    // -340.
    const float way = std::remainder(AngleBetweenVector2(place, target) - turn, 360.0f);
    object.SetTurn(turn + way * std::min(share, 1.0f));
}

}  // namespace game
