/*
 * Chooses a network for each show and reports the course of the show to analytics. The constructor
 * picks the distributions for the player's country and indexes the networks by name; Begin then
 * activates them once the tracking status is known. Each request asks the distribution for an
 * order of names, turns the names into modules and takes the first one that is ready, or asks all
 * of them to load. Watched ads of both kinds raise one shared counter. The candidate buffers are
 * shared too, so each new request overwrites the list of the one before.
 */
#include "framework/marketing/ads/AdsManager.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/core/Completion.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "framework/marketing/ads/AnalyticsExtensions.h"
#include "framework/marketing/ads/ApplovinMAXModule.h"
#include "framework/marketing/tracking/IAppTrackingStatusProvider.h"

namespace framework {

using engine::Json;
using foundation::Block;
using foundation::FailBlock;

namespace {

// These texts go both to the caller's onFail and into the error event.
constexpr const char* noDistribution = "No distribution for show";
constexpr const char* noAds = "No ads for show";
constexpr const char* unknown = "unknown";

Json Parse(const std::string& text) {
    try {
        return engine::ParseJson(text, "the defaults of advertisements");
    } catch (const std::exception&) {
        // Broken text is reported and replaced by an empty value, so the manager is still
        // constructed.
        engine::ReportException("AdsManager");
        return {};
    }
}

std::string ErrorText(std::int64_t code, const std::string& message) {
    // Code 3 with the message "No fill" gives "Code: 3; Message: No fill".
    return "Code: " + std::to_string(code) + "; Message: " + message;
}

}  // namespace

AdsManager::AdsManager(const AdsSettings& settings, const std::string& defaultsConfig, const std::string& country,
                       IAppTrackingStatusProvider* provider)
    : defaults(Parse(defaultsConfig), settings),
      appTrackingStatusProvider(provider),
      rewardedDistribution(defaults.GetRewardedDistribution(country)),
      interstitialDistribution(defaults.GetInterstitialDistribution(country)) {
    // Only networks of the rewarded distribution are entered. Candidates looks names up here for
    // interstitial ads as well and skips those it doesn't find.
    for (AdsNetModule* module : defaults.GetModulesForDistribution(rewardedDistribution))
        modulesByName[module->Name()] = module;
}

void AdsManager::Begin() { routines.Start(ActivateModules()); }

engine::Task<> AdsManager::ActivateModules() {
    // Without a provider the status stays Undefined and wasAsked stays false.
    AppTrackingStatus status = AppTrackingStatus::Undefined;
    if (appTrackingStatusProvider)
        status = co_await appTrackingStatusProvider->GetStatusAsync();
    const bool wasAsked = appTrackingStatusProvider && appTrackingStatusProvider->AuthorizationRequestedEarlier();
    for (AdsNetModule* module : defaults.GetModulesForDistribution(rewardedDistribution)) {
        // A network without manual first loading may load whatever the status is. One with it
        // needs a status that permits ads or an earlier request: if neither holds, it is activated
        // but told not to load yet.
        const bool mayLoad = !module->ManualFirstAdLoading() || AppTrackingStatusExtensions::CanLoadAds(status);
        module->Activate(mayLoad || wasAsked);
        if (auto* mediation = dynamic_cast<ApplovinMAXModule*>(module))
            mediation->OnRewardedAdIsReady().Connect(this, [this](bool ready) { OnRewardedAdIsReady.Raise(ready); });
    }
}

AdsNetModule* AdsManager::GetModuleByName(std::string_view name) const {
    const auto found = modulesByName.find(name);
    return found == modulesByName.end() ? nullptr : found->second;
}

// Returns a reference to the shared buffer, valid only until the next call. A null distribution
// gives an empty list. If the order is a, b, c and b isn't in modulesByName, the result is a, c.
const AdsManager::Modules& AdsManager::Candidates(Distribution* distribution) {
    candidates.clear();
    nameBuffer.clear();
    if (distribution)
        distribution->PrioritizeAds(nameBuffer);
    for (const std::string_view name : nameBuffer)
        if (AdsNetModule* module = GetModuleByName(name))
            candidates.push_back(module);
    return candidates;
}

AdsNetModule* AdsManager::FindReady(Distribution* distribution, bool (AdsNetModule::*isReady)() const) {
    for (AdsNetModule* module : Candidates(distribution))
        if ((module->*isReady)())
            return module;
    return nullptr;
}

void AdsManager::Load(Distribution* distribution, void (AdsNetModule::*load)()) {
    // Walks a copy, because a load that calls back into the manager would refill the shared buffer
    // during the loop.
    for (AdsNetModule* module : Modules(Candidates(distribution)))
        (module->*load)();
}

// Starts the loads of all candidates first and waits afterwards, so that they run side by side.
// Networks without ISupportsAsyncAdLoading are left out; if none remains, the result is false.
engine::Task<bool> AdsManager::Load(Distribution* distribution, LoadAsync load) {
    std::vector<engine::Completion<bool>> loads;
    for (AdsNetModule* module : Modules(Candidates(distribution)))
        if (auto* network = dynamic_cast<ISupportsAsyncAdLoading*>(module)) {
            engine::Completion<bool>& ended = loads.emplace_back();
            // The task and the completion are parameters and not captures: the lambda object is
            // gone after this statement, while parameters live on in the coroutine. The completion
            // is passed by value because the vector may move its elements as it grows.
            routines.Start([](engine::Task<bool> loading, engine::Completion<bool> done) -> engine::Task<> {
                done.Complete(co_await std::move(loading));
            }((network->*load)(), ended));
        }
    bool isAnyReady = false;
    // The co_await stands on the left of || so that each load is waited for, even after one has
    // succeeded. Results of false, true, false give true after the third.
    for (const engine::Completion<bool>& ended : loads)
        isAnyReady = co_await ended || isAnyReady;
    co_return isAnyReady;
}

bool AdsManager::IsRewardedAdsAvailable() {
    // The order is drawn anew on each call, so a later show may use another ready network than the
    // one found here.
    return FindReady(rewardedDistribution, &AdsNetModule::IsRewardedAvailable);
}

bool AdsManager::IsInterstitialAdsAvailable() {
    return FindReady(interstitialDistribution, &AdsNetModule::IsInterstitialAvailable);
}

void AdsManager::TryToLoadRewardedAds() { Load(rewardedDistribution, &AdsNetModule::TryToLoadRewardedAds); }
void AdsManager::TryToLoadInterstitialAds() { Load(interstitialDistribution, &AdsNetModule::TryToLoadInterstitialAds); }

engine::Task<bool> AdsManager::TryToLoadRewardedAdsAsync() {
    return Load(rewardedDistribution, &ISupportsAsyncAdLoading::TryToLoadRewardedAdsAsync);
}

engine::Task<bool> AdsManager::TryToLoadInterstitialAdsAsync() {
    return Load(interstitialDistribution, &ISupportsAsyncAdLoading::TryToLoadInterstitialAdsAsync);
}

void AdsManager::ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onSkip,
                              Block<> onClick, FailBlock onFail, std::string source) {
    // Replaced in the variable itself, because the success callback below reports the source
    // again.
    if (source.empty())
        source = unknown;
    AnalyticsExtensions::AdsRewRequest(analytics, source);
    if (!rewardedDistribution) {
        onFail(AdsFailCodes::NoDistribution, noDistribution);
        AnalyticsExtensions::AdsRewError(analytics, noDistribution, unknown);
        return;
    }
    AdsNetModule* module = FindReady(rewardedDistribution, &AdsNetModule::IsRewardedAvailable);
    if (!module) {
        onFail(AdsFailCodes::NoAds, noAds);
        AnalyticsExtensions::AdsRewNoTapNReload(analytics);
        // Nothing was ready, so a load is started for the next request; this one has already
        // failed.
        TryToLoadRewardedAds();
        return;
    }
    const std::string& platform = module->Name();
    onPlatformSelected(platform);
    AnalyticsExtensions::AdsRewStart(analytics, platform);
    // The callbacks hold their own copies of platform and source, as they may run after this
    // method has returned. The adapter is read through this when they run, so one that is set
    // during the show is used. The caller's callback comes before the counter and the events.
    module->ShowRewarded(
        [this, onSuccess, platform, source] {
            onSuccess(platform);
            SetViewCounter(viewCounter + 1);
            AnalyticsExtensions::AdsRewView(analytics, platform, source);
            AnalyticsExtensions::AdsView(analytics, platform);
        },
        [this, onSkip, platform] {
            onSkip();
            AnalyticsExtensions::AdsRewSkip(analytics, platform);
        },
        [this, onClick, platform] {
            onClick();
            AnalyticsExtensions::AdsRewClick(analytics, platform);
        },
        [this, onFail, platform](std::int64_t code, const std::string& message) {
            onFail(code, message);
            AnalyticsExtensions::AdsRewError(analytics, ErrorText(code, message), platform);
        });
}

void AdsManager::ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onClick,
                                  FailBlock onFail, std::string source) {
    AnalyticsExtensions::AdsIntRequest(analytics, source.empty() ? unknown : source);
    if (!interstitialDistribution) {
        onFail(AdsFailCodes::NoDistribution, noDistribution);
        AnalyticsExtensions::AdsIntError(analytics, noDistribution, unknown);
        return;
    }
    AdsNetModule* module = FindReady(interstitialDistribution, &AdsNetModule::IsInterstitialAvailable);
    if (!module) {
        onFail(AdsFailCodes::NoAds, noAds);
        AnalyticsExtensions::AdsIntNo(analytics);
        TryToLoadInterstitialAds();
        return;
    }
    const std::string& platform = module->Name();
    onPlatformSelected(platform);
    AnalyticsExtensions::AdsIntStart(analytics, platform);
    module->ShowInterstitial(
        [this, onSuccess, platform] {
            onSuccess(platform);
            SetViewCounter(viewCounter + 1);
            AnalyticsExtensions::AdsIntView(analytics, platform);
            AnalyticsExtensions::AdsView(analytics, platform);
        },
        std::move(onClick),
        [this, onFail, platform](std::int64_t code, const std::string& message) {
            onFail(code, message);
            AnalyticsExtensions::AdsIntError(analytics, ErrorText(code, message), platform);
        });
}

void AdsManager::SetViewCounter(std::int64_t count) {
    // exchange returns the old count, so only a change is checked: going from 9 to 10 reports,
    // setting 10 again doesn't.
    if (std::exchange(viewCounter, count) != count)
        CheckViewCounter();
}

void AdsManager::CheckViewCounter() const {
    // Tests for equality, so a count that jumps from 9 to 11 reports nothing.
    if (viewCounter == 10 || viewCounter == 20 || viewCounter == 30)
        AnalyticsExtensions::AdsWatched(analytics, viewCounter);
}

// Accesses the counter directly and not through SetViewCounter, so restoring a count of 10 doesn't
// report it again.
void AdsManager::Describe(engine::Archive& state) { state(ViewCounterKey, viewCounter); }

void AdsManager::SetAnalyticsAdapter(IAnalyticsAdapter* adapter) {
    // Kept here for the manager's own events and handed to the networks for theirs. Events posted
    // while it is null are dropped.
    analytics = adapter;
    for (const auto& [name, module] : modulesByName)
        module->SetAnalyticsAdapter(adapter);
}

void AdsManager::OnAppPaused() {
    for (const auto& [name, module] : modulesByName)
        module->OnAppPaused();
}

void AdsManager::OnAppResumed() {
    for (const auto& [name, module] : modulesByName)
        module->OnAppResumed();
}

}  // namespace framework
