#include "engine/tweens/TweenRun.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/data/Log.h"
#include "engine/tweens/Tween.h"

namespace engine::detail {

namespace {

// Calls a copy of the list, because a callback may add more.
void Tell(std::vector<std::function<void()>> calls) {
    for (const auto& call : calls)
        try {
            call();
        } catch (...) {
            ReportException("The end of a tween");
        }
}

}  // namespace

TweenRun::TweenRun(const Referable* target) : hasTarget(target), target(target) {}

bool TweenRun::IsLost() const {
    return (hasTarget && !target.Exists()) ||
           std::any_of(owners.begin(), owners.end(), [](const LifePointer& owner) { return !owner.Exists(); });
}

bool TweenRun::Concerns(const LifePointer& who) const {
    return target == who || std::find(owners.begin(), owners.end(), who) != owners.end();
}

void TweenRun::Revive() {
    running = true;
    completing = false;
}

double TweenRun::Length() const {
    return times < 0 ? std::numeric_limits<double>::infinity() : delay + times * RoundLength();
}

void TweenRun::MoveTo(double now) {
    if (IsLost())
        End(false);
    else if (Clock::IsOver(begin + Length(), now))
        Complete();
    else
        Show(now - begin);
}

void TweenRun::Show(double time) {
    if ((time < delay && !begun) || IsLost())
        return;
    time = std::max(time, static_cast<double>(delay));
    if (!begun) {
        begun = true;
        Begin();
    }
    const double length = RoundLength(), rounds = length > 0 ? (time - delay) / length : times;
    auto now = static_cast<std::int64_t>(rounds);
    double share = rounds - static_cast<double>(now);
    if (times >= 0 && now >= times) {
        now = std::max(0, times - 1);
        share = 1;
    }
    // If whole runs have ended since the last frame, the end of each is shown, too.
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
        Tell(onDone);
    Tell(onEnd);
}

void TweenRun::Forget() {
    const auto done = std::exchange(onDone, {});
    const auto end = std::exchange(onEnd, {});
}

void TweenRun::Complete() {
    if (!running)
        return;
    const bool ends = times >= 0;
    if (ends && !std::exchange(completing, true))  // a callback may call Complete, too
        Show(Length());
    End(ends);
}

}  // namespace engine::detail
