#include "engine/tweens/Sequence.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/tweens/TweenRun.h"
#include "engine/tweens/Tweens.h"

namespace engine {

class Sequence::Run : public detail::TweenRun {
public:
    using TweenRun::TweenRun;

    void Add(Tween step, double at) {
        TweenRun* run = step.run;
        if (!run || !run->IsRunning())
            return;
        Tweens::Get().GiveUp(run);
        run->times = run->times < 0 ? 1 : run->times;
        run->begin = last = at;
        end = std::max(end, at + run->Length());
        const auto later = std::find_if(steps.begin(), steps.end(), [at](const Step& s) { return s.run->begin > at; });
        steps.insert(later, {std::move(step), run});
    }
    bool Concerns(const detail::LifePointer& who) const override {
        return TweenRun::Concerns(who) ||
               std::any_of(steps.begin(), steps.end(), [&](const Step& step) { return step.run->Concerns(who); });
    }

    void Forget() override {
        TweenRun::Forget();
        for (const Step& step : std::exchange(steps, {}))
            step.run->Forget();
    }

    double last = 0, end = 0;  // when the step that was added last begins, and when all steps have ended

private:
    struct Step {
        Tween kept;
        TweenRun* run;
    };

    double RoundLength() const override { return end; }
    void ShowShare(float share) override {
        const double now = share * end;
        now < shown ? GoBack(now) : GoOn(now);
        shown = now;
    }
    void GoOn(double now) {
        for (std::size_t i = 0; i < steps.size() && Clock::IsOver(steps[i].run->begin, now); ++i) {
            if (!IsRunning())
                return;  // a step has stopped the sequence
            steps[i].run->MoveTo(now);
        }
    }
    void GoBack(double now) {
        for (auto step = steps.rbegin(); step != steps.rend(); ++step)
            if (step->run->begin <= shown) {
                step->run->Revive();
                step->run->Show(std::max(0.0, now - step->run->begin));
            }
    }
    void Rewind() override {
        GoBack(0);
        shown = 0;
    }
    void Ended(bool done) override {
        for (const Step& step : std::vector(steps))
            step.run->End(false);
    }

    std::vector<Step> steps;  // sorted by the time at which they begin
    double shown = 0;
};

Sequence::Sequence(const Referable* target) : Tween(Tweens::Get().Start(new Run(target))) { With(Ease::Linear); }

Sequence::Run& Sequence::Steps() { return static_cast<Run&>(*run); }

Sequence& Sequence::Then(Tween next) { return At(static_cast<float>(Steps().end), std::move(next)); }

Sequence& Sequence::Together(Tween withLast) { return At(static_cast<float>(Steps().last), std::move(withLast)); }

Sequence& Sequence::At(float seconds, Tween tween) {
    Steps().Add(std::move(tween), seconds);
    return *this;
}

Sequence& Sequence::Pause(float seconds) {
    Steps().last = Steps().end += seconds;
    return *this;
}

Sequence& Sequence::Call(std::function<void()> call) {
    return Then(Tweens::Get().Start(new detail::TweenRun(nullptr)).OnDone(std::move(call)));
}

}  // namespace engine
