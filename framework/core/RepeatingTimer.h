#pragma once

#include "framework/core/Timer.h"

namespace framework {

// For what comes again and again. It, too, tells its end once: for the next round its owner makes a new one.
class RepeatingTimer : public Timer {
public:
    RepeatingTimer(float currentTime, float totalTime, foundation::Block<> onElapsed)
        : Timer(static_cast<double>(currentTime), static_cast<double>(totalTime), std::move(onElapsed)) {}
};

}  // namespace framework
