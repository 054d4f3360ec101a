#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/Referable.h"

namespace engine {

// The times of one run, in seconds. They stand still while no frame runs, except for the device's own.
class Clock {
public:
    static Clock& Get();

    double Time() const { return time; }  // game time: scaled, never starts anew
    float Delta() const { return delta; }
    double RealTime() const { return realTime; }  // unscaled
    float RealDelta() const { return realDelta; }
    double Utc() const;        // the device's clock, Unix seconds
    double SinceBoot() const;  // runs on while the device sleeps
    std::uint64_t Frame() const { return frame; }

    // Game time stands still for as long as anybody holds it: until he lets go, or has ended.
    void Hold(const Referable& holder);
    void LetGo(const Referable& holder);
    bool StandsStill() const;

    float speed = 1;  // of game time where it runs: for tests and tools alone

    // Has this moment come? Sums of frames miss it by a hair.
    static bool IsOver(double due, double now) { return now >= due - 1e-5; }

    void Advance(float realSeconds);                                                  // called by the App, once a frame
    void ReadDevice(std::function<double()> utc, std::function<double()> sinceBoot);  // instead of the real ones

private:
    double time = 0, realTime = 0;
    float delta = 0, realDelta = 0;
    std::uint64_t frame = 0;
    std::vector<detail::LifePointer> holders;
    std::function<double()> utc, sinceBoot;
};

}  // namespace engine
