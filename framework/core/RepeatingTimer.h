#pragma once

#include "framework/core/Timer.h"

namespace framework {

// A Timer for one round of something that repeats: it runs from currentTime to totalTime. It doesn't start again by
// itself. Its owner creates a new one for each round.
class RepeatingTimer : public Timer {
public:
    RepeatingTimer(float currentTime, float totalTime, foundation::Block<> onElapsed)
        : Timer(static_cast<double>(currentTime), static_cast<double>(totalTime), std::move(onElapsed)) {}
};

}  // namespace framework
