/*
 * Turns the engine's load events into one awaitable answer: true when an ad of the kind is ready,
 * false when a load fails.
 */
#include "framework/marketing/ads/ApplovinMaxAdLoader.h"

#include "engine/core/Completion.h"

namespace framework {

// The unit is taken by value because the coroutine may outlive the caller's string.
engine::Task<bool> ApplovinMaxAdLoader::Load(engine::AdKind kind, std::string unit) {
    engine::Ads& ads = engine::Ads::Get();
    if (ads.IsReady(kind, unit))
        co_return true;
    engine::Completion<bool> ended;
    const auto end = [&](engine::Event<const engine::AdReport&>& event, bool loaded) {
        return event.Subscribe([ended, kind, loaded](const engine::AdReport& report) mutable {
            if (report.kind == kind)
                ended.Complete(loaded);
        });
    };
    // Both subscriptions are made before Load, so an immediate answer isn't missed, and are held
    // until the wait has ended.
    const engine::Subscription loaded = end(ads.onLoaded, true), failed = end(ads.onLoadFailed, false);
    ads.Load(kind, unit);
    co_return co_await ended;
}

}  // namespace framework
