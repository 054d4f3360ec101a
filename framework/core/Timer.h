#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "foundation/Block.h"

namespace framework {

// Measures an interval on the trusted clock, also while the game is paused. At its end it calls onElapsed once.
class Timer {
public:
    // Both times are in TimeModule::TotalTime.
    Timer(double startTime, double endTime, foundation::Block<> onElapsed);
    Timer(double delay, foundation::Block<> onElapsed);
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    bool Tick();      // if the time is up, calls onElapsed and returns true
    void Complete();  // ends the timer now; the next Tick calls onElapsed
    void Reset() { SetTime(endTime); }
    void SetTime(double newTime);  // changes the time at which the timer ends
    void AddTime(double addTime);
    void Dispose();  // from now on, only Tick can call onElapsed

    bool Stopped() const { return stopped; }  // true: onElapsed was called
    double NormalizedProgress() const;        // 1 at the start, 0 at the end
    std::int64_t TimerValue() const;          // seconds left
    std::int64_t CountdownValue() const;      // seconds since the start

private:
    foundation::Block<> callback;
    double startTime, endTime = 0;
    engine::Subscription everyFrame;
    bool stopped = false;
};

}  // namespace framework
