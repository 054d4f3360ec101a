/*
 * Draws points until one fits, at most 50 times, so an impossible minDest can't hang the game.
 */
#include "game/common/RandomExtension.h"

#include <cmath>

#include "engine/base/Random.h"

namespace game {

engine::Vec2 RandomPositionInCircle(float minDest, float radius) {
    engine::Vec2 point;
    for (int tries = 50; tries > 0; --tries) {
        point = engine::Random::Get().InCircle() * radius;
        if (std::abs(point.x) >= minDest && std::abs(point.y) >= minDest)
            break;
    }
    // After 50 misses this is the last point drawn, which is within the radius but closer to an
    // axis than minDest.
    return point;
}

}  // namespace game
