#include "engine/tweens/Tweens.h"

#include <algorithm>

#include "engine/base/Singles.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/data/Log.h"
#include "engine/tweens/TweenRun.h"

namespace engine {

Tweens& Tweens::Get() { return Singles::Now().Of<Tweens>(); }

Tweens::Tweens() {
    eachFrame = App::Get().Every(
        Phase::Tweens, [this] { Move(); }, Rank::Engine);
}

Tweens::~Tweens() {
    for (std::size_t i = 0; i < runs.size(); ++i)
        if (runs[i])
            Drop(runs[i]);
}

Tween Tweens::Start(detail::TweenRun* run) {
    run->Hold();
    run->begin = Clock::Get().Time();
    runs.push_back(run);
    return Tween(run);
}

void Tweens::GiveUp(detail::TweenRun* run) {
    const auto at = std::find(runs.rbegin(), runs.rend(), run);
    if (at == runs.rend())
        return;
    *at = nullptr;
    run->Release();
}

void Tweens::Move() {
    const Clock& clock = Clock::Get();
    // Tweens that are started during this loop move from the next frame on.
    for (std::size_t i = 0, end = runs.size(); i < end; ++i) {
        detail::TweenRun* run = runs[i];
        if (!run || !run->IsRunning())
            continue;
        const Tween kept(run);
        try {
            run->MoveTo(run->realTime ? clock.RealTime() : clock.Time());
        } catch (...) {
            ReportException("A tween");
            run->End(false);
        }
    }
    std::erase_if(runs, [this](detail::TweenRun* run) {
        if (run && run->IsRunning())
            return false;
        if (run)
            over.push_back(run);
        return true;
    });
    for (std::size_t i = 0; i < over.size(); ++i)
        Drop(over[i]);
    over.clear();
}

// Releases a tween that won't run again. Its callbacks are dropped first, because one may have captured the tween
// itself. Dropping a callback may run any code.
void Tweens::Drop(detail::TweenRun* run) {
    run->Forget();
    run->Release();
}

std::vector<Tween> Tweens::Of(const Referable& target) const {
    const detail::LifePointer who(&target);
    std::vector<Tween> found;
    for (detail::TweenRun* run : runs)
        if (run && run->IsRunning() && run->Concerns(who))
            found.emplace_back(run);
    return found;
}

void Tweens::Stop(const Referable& target) {
    for (Tween& tween : Of(target))
        tween.Stop();
}

void Tweens::Complete(const Referable& target) {
    for (Tween& tween : Of(target))
        tween.Complete();
}

}  // namespace engine
