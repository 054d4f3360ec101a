#pragma once

#include <functional>
#include <utility>

#include "engine/base/Ease.h"

namespace engine {

class Referable;

namespace detail {
class TweenRun;
}

// A handle to something that changes over time: from its value in the next tween phase, quadratic out, in game time.
// Until then more may be chained on. It ends in the same frame as an equal Seconds, after it. It goes on while its
// object is inactive, and ends with it.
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
    Tween& Repeat(int times, bool back = false);  // runs in all, -1: without end; back: every second one backwards
    Tween& BoundTo(const Referable* owner);       // ends with it, too
    Tween& OnDone(std::function<void()> call);
    Tween& OnEnd(std::function<void()> call);  // done or stopped

    bool IsRunning() const;
    void Stop();      // leaves the value where it is
    void Complete();  // jumps to the end; one without end just stops

protected:
    friend class Sequence;

    detail::TweenRun* run = nullptr;
};

// All that animate, or are bound to, exactly this object or component, whoever started them.
// A sequence with such a step stops whole.
void StopTweens(const Referable* target);
void CompleteTweens(const Referable* target);

}  // namespace engine
