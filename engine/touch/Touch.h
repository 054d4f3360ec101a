#pragma once

#include "engine/base/Numbers.h"

namespace engine {

struct Touch {
    enum class Phase { Began, Moved, Still, Ended, Cancelled };

    int id = 0;
    Vec2 position;  // pixels, y up
    Phase phase = Phase::Began;
};

}  // namespace engine
