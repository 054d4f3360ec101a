#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/Referable.h"

namespace engine {

// The clocks of one run, in seconds. They advance once per frame, except for the device's own clocks.
class Clock {
public:
    static Clock& Get();

    double Time() const { return time; }  // game time, which can stand still; a new scene doesn't reset it
    float Delta() const { return delta; }
    double RealTime() const { return realTime; }  // since the run began, without the time in the background
    float RealDelta() const { return realDelta; }
    double Utc() const;        // the device's clock, in Unix seconds
    double SinceBoot() const;  // also counts the time in which the device sleeps
    std::uint64_t Frame() const { return frame; }

    // Game time stands still until all its holders have let go or been destroyed.
    void Hold(const Referable& holder);
    void LetGo(const Referable& holder);
    bool StandsStill() const;

    float speed = 1;  // how fast game time runs; only tests change it

    // The sum of many frame times is a little inexact, so a time that is almost over counts as over.
    static bool IsOver(double due, double now) { return now >= due - 1e-5; }

    void Advance(float realSeconds);
    void ReadDevice(std::function<double()> utc, std::function<double()> sinceBoot);  // replaces the device's clocks

private:
    double time = 0, realTime = 0;
    float delta = 0, realDelta = 0;
    std::uint64_t frame = 0;
    std::vector<detail::LifePointer> holders;
    std::function<double()> utc, sinceBoot;
};

}  // namespace engine
