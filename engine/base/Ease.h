#pragma once

#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

// How a movement spends its time: from its share of the time to its share of the way.
class Ease {
public:
    enum Kind : int {  // data names them
        OutQuad,
        Linear,
        InQuad,
        InOutQuad,
        OutQuart,
        InOutQuint,
        InExpo,
        OutExpo,
        InOutSine,
        OutBack,  // a little too far, and back
        Curve
    };

    Ease(Kind kind = OutQuad) : kind(kind) {}
    explicit Ease(std::vector<Vec2> curve) : kind(Curve), curve(std::move(curve)) {}

    float operator()(float time) const;  // both 0 to 1

    Kind kind;
    std::vector<Vec2> curve;  // for Curve: share of time, share of way; straight between its points
};

}  // namespace engine
