/*
 * Computes how far a movement has come after the share of time t. The formulas work on t or on
 * left, the share still to go, and lead from 0 to 1. A Curve reads its points through OnCurve
 * instead, so it starts and ends wherever they say.
 */
#include "engine/base/Ease.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float pi = 3.14159265358979f;

float OnCurve(const std::vector<Vec2>& curve, float time) {
    if (curve.empty())
        return time;
    // The points must be in order of x. If two share an x, the later one counts from that time on,
    // which makes a jump.
    const auto next = std::find_if(curve.begin(), curve.end(), [time](Vec2 point) { return point.x > time; });
    // Before the first point its y holds, and after the last point the last y does.
    if (next == curve.begin())
        return next->y;
    const Vec2 before = next[-1];
    if (next == curve.end())
        return before.y;
    // next->x is above time and before.x isn't, so the divisor is above 0. Between (0, 0) and
    // (0.5, 1), time 0.25 gives 0.5.
    return Mix(before.y, next->y, (time - before.x) / (next->x - before.x));
}

}  // namespace

float Ease::operator()(float t) const {
    const float left = 1 - t;
    switch (kind) {
        case OutQuad:
            return 1 - left * left;
        case Linear:
            return t;
        case InQuad:
            return t * t;
        case InOutQuad:
            // Both halves give 0.5 at t = 0.5, so the movement doesn't jump there.
            return t < 0.5f ? 2 * t * t : 1 - 2 * left * left;
        case OutQuart:
            return 1 - left * left * left * left;
        case InOutQuint:
            return t < 0.5f ? 16 * t * t * t * t * t : 1 - 16 * left * left * left * left * left;
        case InExpo:
            // exp2(-10) is about 0.001, so the start has to be set to 0; OutExpo sets its end to 1
            // for the same reason.
            return t <= 0 ? 0 : std::exp2(-10 * left);
        case OutExpo:
            return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
        case InOutSine:
            return 0.5f - 0.5f * std::cos(pi * t);
        case OutBack: {
            constexpr float beyond = 1.70158f;  // overshoots by a tenth of the way
            return 1 - left * left * ((beyond + 1) * left - beyond);
        }
        case Curve:
            return OnCurve(curve, t);
    }
    return t;
}

}  // namespace engine
