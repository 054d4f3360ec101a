#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "foundation/Block.h"

namespace framework {

// Measures an interval on the trusted clock, in whole seconds: it goes on while the game is paused or in the
// background. Whoever owns it may look at it at any time; its end is told once, at the beginning of a frame.
class Timer {
public:
    Timer(double startTime, double endTime, foundation::Block<> onElapsed);
    Timer(double delay, foundation::Block<> onElapsed);  // from now on
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    bool Tick();      // tells the end now, if it has come; true when it did
    void Complete();  // it ends now, and tells so in the next frame
    void Reset() { SetTime(endTime); }
    void SetTime(double newTime);  // of the end
    void AddTime(double addTime);
    void Dispose();  // the end will not be told any more

    bool Stopped() const { return stopped; }  // the end was told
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
