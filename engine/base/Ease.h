#pragma once

#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

// The course of a movement: turns the share of time that has passed into the share of the way that is done.
class Ease {
public:
    enum Kind : int {  // the names are used in data
        OutQuad,
        Linear,
        InQuad,
        InOutQuad,
        OutQuart,
        InOutQuint,
        InExpo,
        OutExpo,
        InOutSine,
        OutBack,  // goes a little too far, and comes back
        Curve
    };

    Ease(Kind kind = OutQuad) : kind(kind) {}
    explicit Ease(std::vector<Vec2> curve) : kind(Curve), curve(std::move(curve)) {}

    float operator()(float time) const;  // `time` is 0 to 1

    Kind kind;
    std::vector<Vec2> curve;  // for Curve: points (share of time, share of way), joined by straight lines
};

}  // namespace engine
