#pragma once

#include <functional>
#include <utility>

#include "engine/base/Ease.h"

namespace engine {

class Referable;

namespace detail {
class TweenRun;
}

// A handle to an animation of a value. The animation begins in the next tween phase, from the value at that time. By
// default it slows down towards its end, and runs in game time; the functions below change that before it begins. It
// continues while its object is inactive, and ends when the object is destroyed.
class Tween {
public:
    Tween() = default;
    explicit Tween(detail::TweenRun* run);
    Tween(const Tween& other) : Tween(other.run) {}
    Tween(Tween&& other) noexcept : run(std::exchange(other.run, nullptr)) {}
    Tween& operator=(Tween other) noexcept {
        std::swap(run, other.run);
        return *this;
    }
    ~Tween();

    Tween& With(Ease ease);
    Tween& After(float seconds);
    Tween& RealTime();
    // Repeats the animation. `times`: the number of runs, -1 for endless; `back`: every second run goes backwards.
    Tween& Repeat(int times, bool back = false);
    Tween& BoundTo(const Referable* owner);  // also ends when the owner is destroyed
    Tween& OnDone(std::function<void()> call);
    Tween& OnEnd(std::function<void()> call);  // called after those of OnDone, and also after a Stop

    bool IsRunning() const;
    void Stop();      // the value stays as it is now
    void Complete();  // jumps to the end; an endless tween just stops

protected:
    friend class Sequence;

    detail::TweenRun* run = nullptr;
};

// Stops all tweens that animate exactly this object or component, or are bound to it, whoever started them. A sequence
// that contains such a tween stops completely.
void StopTweens(const Referable* target);
void CompleteTweens(const Referable* target);

}  // namespace engine
