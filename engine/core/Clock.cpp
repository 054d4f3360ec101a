#include "engine/core/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <utility>

#include "engine/base/Singles.h"

namespace engine {

namespace {
// A longer frame slows the game down, so that nobody jumps through a wall.
constexpr float longestFrame = 1 / 3.0f;
}  // namespace

Clock& Clock::Get() { return Singles::Now().Of<Clock>(); }

double Clock::Utc() const {
    if (utc)
        return utc();
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

double Clock::SinceBoot() const {
    if (sinceBoot)
        return sinceBoot();
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

void Clock::Advance(float realSeconds) {
    ++frame;
    realDelta = std::max(0.0f, realSeconds);
    realTime += realDelta;
    delta = std::min(realDelta, longestFrame) * std::max(0.0f, scale);
    time += delta;
}

void Clock::ReadDevice(std::function<double()> readUtc, std::function<double()> readSinceBoot) {
    utc = std::move(readUtc);
    sinceBoot = std::move(readSinceBoot);
}

}  // namespace engine
