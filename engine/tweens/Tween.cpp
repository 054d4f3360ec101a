#include "engine/tweens/Tween.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/tweens/TweenRun.h"
#include "engine/tweens/Tweens.h"

namespace engine {

Tween::Tween(detail::TweenRun* run) : run(run) {
    if (run)
        run->Hold();
}

Tween::~Tween() {
    if (run)
        run->Release();
}

Tween& Tween::With(Ease ease) {
    if (run)
        run->ease = std::move(ease);
    return *this;
}

Tween& Tween::After(float seconds) {
    if (run)
        run->delay = std::max(0.0f, seconds);
    return *this;
}

Tween& Tween::RealTime() {
    if (run && !run->realTime) {
        run->realTime = true;
        run->begin = Clock::Get().RealTime();
    }
    return *this;
}

Tween& Tween::Repeat(int times, bool back) {
    if (run) {
        run->times = times;
        run->back = back;
    }
    return *this;
}

Tween& Tween::BoundTo(const Referable* owner) {
    if (run && owner)
        run->owners.emplace_back(owner);
    return *this;
}

Tween& Tween::OnDone(std::function<void()> call) {
    if (run)
        run->onDone.push_back(std::move(call));
    return *this;
}

Tween& Tween::OnEnd(std::function<void()> call) {
    if (run)
        run->onEnd.push_back(std::move(call));
    return *this;
}

bool Tween::IsRunning() const { return run && run->IsRunning(); }

void Tween::Stop() {
    if (run)
        run->End(false);
}

void Tween::Complete() {
    if (run)
        run->Complete();
}

void StopTweens(const Referable* target) {
    if (target)
        Tweens::Get().Stop(*target);
}

void CompleteTweens(const Referable* target) {
    if (target)
        Tweens::Get().Complete(*target);
}

}  // namespace engine
