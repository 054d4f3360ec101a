#include "engine/core/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <utility>

#include "engine/base/Singles.h"

namespace engine {

namespace {
// Seconds. A frame that took longer counts only as this long, and the game runs slower. Otherwise units could move so
// far at once that they jump through a wall.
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

void Clock::Hold(const Referable& holder) {
    const detail::LifePointer life(&holder);
    std::erase_if(holders, [&life](const auto& other) { return !other.Exists() || other == life; });
    holders.push_back(life);
}

void Clock::LetGo(const Referable& holder) { std::erase(holders, detail::LifePointer(&holder)); }

bool Clock::StandsStill() const {
    return std::ranges::any_of(holders, [](const auto& holder) { return holder.Exists(); });
}

void Clock::Advance(float realSeconds) {
    ++frame;
    realDelta = std::max(0.0f, realSeconds);
    realTime += realDelta;
    delta = std::min(realDelta, longestFrame) * (StandsStill() ? 0 : speed);
    time += delta;
}

void Clock::ReadDevice(std::function<double()> readUtc, std::function<double()> readSinceBoot) {
    utc = std::move(readUtc);
    sinceBoot = std::move(readSinceBoot);
}

}  // namespace engine
