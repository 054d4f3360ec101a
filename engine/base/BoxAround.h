/*
 * Grows a box around points given one at a time, by keeping the lowest and highest x and y so far.
 */
#pragma once

#include <algorithm>
#include <cmath>

#include "engine/base/Numbers.h"

namespace engine {

class BoxAround {
public:
    void Add(Vec2 place) {
        low = {std::min(low.x, place.x), std::min(low.y, place.y)};
        high = {std::max(high.x, place.x), std::max(high.y, place.y)};
    }
    Box Whole() const { return {low, high - low}; }  // only valid after the first Add

private:
    // Inverted infinite limits lose to the first point, so low and high both become that point.
    Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
};

}  // namespace engine
