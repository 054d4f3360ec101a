#pragma once

#include "framework/core/Timer.h"

namespace framework {

// A Timer for one round of something that repeats. It doesn't start again by itself. The round begins at currentTime
// and ends at totalTime, both in TimeModule::TotalTime.
class RepeatingTimer : public Timer {
public:
    RepeatingTimer(float currentTime, float totalTime, foundation::Block<> onElapsed)
        : Timer(static_cast<double>(currentTime), static_cast<double>(totalTime), std::move(onElapsed)) {}
};

}  // namespace framework
