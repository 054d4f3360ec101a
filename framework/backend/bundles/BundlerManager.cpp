/*
 * Loads bundles, either from the shipped files or through the engine's fetching, and can load a
 * whole list in advance. PrepareCache starts one such run, which reports its progress through
 * events and loads the bundles one after another with LoadAssetBundleAsync. A null bundle means
 * failure and ends the run.
 */
#include "framework/backend/bundles/BundlerManager.h"

#include <cmath>

#include "engine/assets/Assets.h"
#include "engine/core/Answer.h"
#include "engine/data/Files.h"
#include "engine/objects/Scenes.h"

namespace framework {

using engine::Assets;

void BundlerManager::Describe(engine::Archive& archive) { archive("configuration", configuration); }

void BundlerManager::OnCreate() { engine::Scenes::Get().Survive(Owner()); }

void BundlerManager::ApplyPatch(const engine::Json& node) {
    if (configuration)
        configuration = configuration->ApplyPatch(node);
}

void BundlerManager::PrepareCache() {
    // Allows one run at a time and none after a success. A failed run leaves prepared false, so a
    // later call tries again.
    if (!preparing && !prepared && configuration)
        Start(Prepare(configuration->GenerateBundleInfoToCacheList()));
}

// Takes the list by value, because the task can outlive the caller's copy.
engine::Task<> BundlerManager::Prepare(std::vector<BundleInfo> bundles) {
    constexpr float smallestStep = 0.001f;
    preparing = true;
    cacheItemCount = static_cast<int>(bundles.size());
    OnCachingStateChanged.Raise(true, {});
    std::string error;
    for (int i = 0; i < std::ssize(bundles) && error.empty(); ++i) {
        OnCachingItemStatusChanged.Raise(i, 0);
        // Passes on only changes above 0.001, to spare the listeners: after 0.5, a share of 0.5005
        // is ignored and 0.502 is raised. The reference to self is tested because a download may
        // report after the manager is gone.
        const auto progress = [self = engine::Ref(this), i, shown = 0.0f](float share) mutable {
            if (!self || std::fabs(share - shown) <= smallestStep)
                return;
            shown = share;
            self->OnCachingItemStatusChanged.Raise(i, share);
        };
        if (!co_await LoadAssetBundleAsync(bundles[i], progress))
            error = "Caching failed";
    }
    preparing = false;
    prepared = error.empty();
    OnCachingStateChanged.Raise(false, error);
    // Listeners for items are dropped after each run and must connect again before the next one.
    OnCachingItemStatusChanged.Clear();
    cacheItemCount = 0;
}

engine::Task<BundlerManager::BundlePointer> BundlerManager::LoadAssetBundleAsync(BundleInfo bundleInfo,
                                                                                 std::function<void(float)> progress) {
    // A local bundle is never fetched; without a path the result is null.
    if (bundleInfo.IsLocal)
        co_return bundleInfo.LocalPath.empty()
            ? nullptr
            : Assets::Get().Open(engine::Files::Get().Path(engine::Root::Shipped, bundleInfo.LocalPath));
    // Turns the callback of Fetch into something to wait for. Capturing by reference works because
    // the coroutine keeps its parameters while it waits.
    const engine::BundleAnswer answer =
        co_await engine::Answer<engine::BundleAnswer>([&](engine::Done<engine::BundleAnswer> done) {
            Assets::Get().Fetch(bundleInfo.Path(), bundleInfo.Version, progress, std::move(done));
        });
    co_return answer.bundle;
}

void BundlerManager::LoadAssetBundle(const BundleInfo& bundleInfo, foundation::Block<BundlePointer> onFinish) {
    // Without a callback nobody would receive the bundle, so nothing is loaded.
    if (onFinish)
        Start(LoadFor(bundleInfo, std::move(onFinish)));
}

engine::Task<> BundlerManager::LoadFor(BundleInfo bundleInfo, foundation::Block<BundlePointer> onFinish) {
    onFinish(co_await LoadAssetBundleAsync(std::move(bundleInfo), {}));
}

// Uses the same Path() as the fetch, so both mean the same entry.
void BundlerManager::ClearBundleCache(const BundleInfo& bundleInfo) { Assets::Get().ForgetFetched(bundleInfo.Path()); }

}  // namespace framework
