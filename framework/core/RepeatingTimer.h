#pragma once

#include "framework/core/Timer.h"

namespace framework {

// A timer for something that repeats. Like Timer it reports its end only once: for the next round, its owner creates a
// new one.
class RepeatingTimer : public Timer {
public:
    RepeatingTimer(float currentTime, float totalTime, foundation::Block<> onElapsed)
        : Timer(static_cast<double>(currentTime), static_cast<double>(totalTime), std::move(onElapsed)) {}
};

}  // namespace framework
