/*
 * Compares TimeModule's total seconds with an end time, in each frame through a subscription and
 * whenever Tick is called directly. The first check that finds the end reached closes the
 * subscription and runs the callback.
 */
#include "framework/core/Timer.h"

#include <algorithm>
#include <utility>

#include "engine/core/App.h"
#include "framework/core/TimeModule.h"

namespace framework {
namespace {

double Now() { return static_cast<double>(TimeModule::TotalTime()); }

// Limits the result to what fits, because some timers never end.
std::int64_t WholeSeconds(double length) { return static_cast<std::int64_t>(std::clamp(length, 0.0, 9e18)); }

}  // namespace

Timer::Timer(double startTime, double endTime, foundation::Block<> onElapsed)
    : callback(std::move(onElapsed)), startTime(startTime) {
    SetTime(endTime);
    everyFrame = engine::App::Get().Every(engine::Phase::Input, [this] { Tick(); });
}

Timer::Timer(double delay, foundation::Block<> onElapsed) : Timer(Now(), Now() + delay, std::move(onElapsed)) {}

bool Timer::Tick() {
    if (stopped || endTime > Now())
        return false;
    // Set before the callback runs, so a Tick from inside it returns false instead of calling it
    // again.
    stopped = true;
    everyFrame.End();
    // A copy, because the member dies with the timer while the callback may still be running.
    const foundation::Block<> onElapsed = callback;
    onElapsed();  // may destroy this timer
    return true;
}

// Bypasses the minimum in SetTime, so even at TotalTime 0 the next Tick finds the end reached.
void Timer::Complete() { endTime = Now(); }

void Timer::SetTime(double newTime) {
    constexpr double earliest = 0.1f;  // so no timer ends by itself while TotalTime is 0
    endTime = std::max(newTime, earliest);
}

void Timer::AddTime(double addTime) { SetTime(endTime + addTime); }

void Timer::Dispose() { everyFrame.End(); }

double Timer::NormalizedProgress() const {
    if (endTime <= startTime)
        return 0;
    // With start 100 and end 200, a total time of 125 gives 1 - 25 / 100 = 0.75.
    return std::clamp(1 - (Now() - startTime) / (endTime - startTime), 0.0, 1.0);
}

std::int64_t Timer::TimerValue() const { return WholeSeconds(endTime - Now()); }

std::int64_t Timer::CountdownValue() const { return WholeSeconds(Now() - startTime); }

}  // namespace framework
