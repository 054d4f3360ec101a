/*
 * Creates the framework's single instance, gives static access to its parts, and runs its start.
 * InternalInit must come first: it puts the instance into Singles, where Get finds it for the
 * other accessors. Initialize then fills the resource caches and starts the features, repeating
 * both until they succeed.
 */
#include "framework/core/QNGC.h"

#include <algorithm>
#include <string>
#include <utility>

#include "engine/base/Singles.h"
#include "engine/core/Completion.h"
#include "engine/core/Waits.h"
#include "engine/run/AppState.h"
#include "foundation/Logger.h"
#include "framework/core/GCBehaviour.h"
#include "framework/core/ICoreAlerts.h"
#include "framework/core/features/FeatureStorageBuilder.h"
#include "framework/core/features/GCConfig.h"
#include "framework/uikit/scaling/ResourceCache.h"

namespace framework {

using engine::Singles;
using foundation::AsyncResult;

// The builder reads the member config, since given has been moved from. This works because config
// is declared before features and is therefore initialized first.
QNGC::QNGC(std::shared_ptr<const GCConfig> given, GCBehaviour& behaviour)
    : config(std::move(given)), behaviour(&behaviour), features(FeatureStorageBuilder(config, behaviour).Build()) {}
// Defined here because the header only declares FeatureStorage, and unique_ptr needs the complete
// type to delete it.
QNGC::~QNGC() = default;

// Logs a warning and returns null before InternalInit; the accessors below pass that null on.
QNGC* QNGC::Get() {
    QNGC* instance = Singles::Now().Find<QNGC>();
    if (!instance)
        foundation::Logger::Warning("QNGC", "Add 'GCBehaviour' component to your root Scene.");
    return instance;
}

IFeatureStorage* QNGC::Features() {
    const QNGC* instance = Get();
    return instance ? instance->features.get() : nullptr;
}

IAppEvents* QNGC::AppEvents() {
    const QNGC* instance = Get();
    return instance ? instance->behaviour.Get() : nullptr;
}

const ApplicationSettings* QNGC::AppSettings() {
    const QNGC* instance = Get();
    return instance ? &instance->config->ApplicationSettings : nullptr;
}

const FeatureConfig* QNGC::ConfigOf(FeatureDependencyType kind) {
    const QNGC* instance = Get();
    return instance ? instance->config->Of(kind) : nullptr;
}

// Looks in Singles directly, because Get would log a warning each time the answer is no.
bool QNGC::IsInternalInitiated() { return Singles::Now().Find<QNGC>(); }

void QNGC::InternalInit(std::shared_ptr<const GCConfig> config, GCBehaviour& behaviour) {
    if (!IsInternalInitiated())
        Singles::Now().Put(std::make_unique<QNGC>(std::move(config), behaviour));
}

engine::Task<> QNGC::Initialize(FeaturesInitOptions initOptions) {
    QNGC* self = Get();
    if (!self)
        co_return;
    // Each round begins with the caches again, but those already initialized are skipped, so a
    // retry repeats only what is left of them.
    while (true) {
        AsyncResult<> result = co_await self->FillCaches();
        // Features start only once the caches are filled. A failure of either step ends up in
        // result and is handled the same way.
        if (result.Success())
            result = co_await self->features->Initialize(initOptions);
        if (result.Success())
            co_return;

        const std::int64_t code = result.ErrorCodeOrDefault();
        foundation::Logger::Exception("ErrorAlert. QNGC. Error in IntializyAsync. code:" + std::to_string(code) +
                                      " message:" + result.ErrorMessage());
        // Called in every failed round, before the player is asked.
        initOptions.OnError(code, result.ErrorMessage());
        auto* alerts = self->features->GetFeature<ICoreAlerts>();
        alerts->SetRoot(initOptions.AlertsRoot);  // in case the alerts' own feature has failed to start
        co_await alerts->AskToTryAgain(code);
    }
}

engine::Task<AsyncResult<>> QNGC::FillCaches() {
    const auto& caches = behaviour->waitingCache;
    const auto count = [&](CacheState state) {
        return std::count_if(caches.begin(), caches.end(),
                             [&](const auto& cache) { return cache && cache->State() == state; });
    };
    // A cache that failed in an earlier round is started again here. Empty references are skipped.
    for (const engine::Ref<ResourceCache>& cache : caches)
        if (cache && cache->State() != CacheState::Initialized)
            cache->Initialize();
    // Waits until each cache has either succeeded or failed, so one failure does not cut the
    // others short and all errors can be gathered.
    co_await engine::Until([&] { return !count(CacheState::NotInitiated) && !count(CacheState::Initialising); });
    if (!count(CacheState::InitializeFailed))
        co_return AsyncResult<>();
    std::string errors;
    for (const engine::Ref<ResourceCache>& cache : caches)
        if (cache && cache->State() == CacheState::InitializeFailed)
            errors += cache->ErrorMessage() + "\n";
    // Failed caches with the messages "a" and "b" give "a\nb\n" under the one code -1.
    co_return AsyncResult<>(-1, errors);
}

void QNGC::Quit() { engine::AppState::Get().Quit(); }

}  // namespace framework
