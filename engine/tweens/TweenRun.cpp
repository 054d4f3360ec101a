#include "engine/tweens/TweenRun.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/tweens/Tween.h"

namespace engine::detail {

TweenRun::TweenRun(const Referable* target) : hasTarget(target), target(target) {}

bool TweenRun::IsLost() const {
    return (hasTarget && !target.Exists()) ||
           std::any_of(owners.begin(), owners.end(), [](const LifePointer& owner) { return !owner.Exists(); });
}

bool TweenRun::Concerns(const LifePointer& who) const {
    return target == who || std::find(owners.begin(), owners.end(), who) != owners.end();
}

double TweenRun::Length() const {
    return times < 0 ? std::numeric_limits<double>::infinity() : delay + times * Round();
}

void TweenRun::Show(double time) {
    if ((time < delay && !begun) || IsLost())
        return;
    time = std::max(time, static_cast<double>(delay));
    if (!begun) {
        begun = true;
        Begin();
    }
    const double length = Round(), rounds = length > 0 ? (time - delay) / length : times;
    auto now = static_cast<std::int64_t>(rounds);
    double share = rounds - static_cast<double>(now);
    if (times >= 0 && now >= times) {
        now = std::max(0, times - 1);
        share = 1;
    }
    // What a long frame jumps over happens, too.
    for (; round < now; ++round) {
        ShowShare(IsBackwards(round) ? 0 : 1);
        if (!back)
            Rewind();
    }
    ShowShare(ease(static_cast<float>(IsBackwards(now) ? 1 - share : share)));
}

void TweenRun::End(bool done) {
    if (!running)
        return;
    running = false;
    const Tween kept(this);
    Ended(done);
    if (done)
        for (const auto& call : std::vector(onDone))
            call();
    for (const auto& call : std::vector(onEnd))
        call();
}

void TweenRun::Complete() {
    if (!running)
        return;
    const bool ends = times >= 0;
    if (ends)
        Show(Length());
    End(ends);
}

}  // namespace engine::detail
