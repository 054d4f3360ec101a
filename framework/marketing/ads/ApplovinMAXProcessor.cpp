/*
 * Runs the cycle of loading, showing and loading again for rewarded and interstitial ads. Init
 * starts the engine's ads, and OnInitialized then connects the handlers through which all later
 * progress arrives. A show is kept in rewarded or interstitial until a handler takes it out and
 * calls one of its callbacks; taking it out first is what prevents a second result. Timers guard
 * the steps that may never be answered: a failed load is tried again after three seconds, a show
 * that doesn't appear fails after ten, and a closed ad waits one second for a late reward.
 */
#include "framework/marketing/ads/ApplovinMAXProcessor.h"

#include <utility>

#include "engine/core/Waits.h"
#include "foundation/Logger.h"
#include "foundation/ResourceUnloadManager.h"
#include "framework/marketing/ads/AnalyticsExtensions.h"
#include "framework/marketing/ads/ApplovinMaxAdLoader.h"

namespace framework {

using engine::AdKind;
using engine::AdReport;
using engine::Ads;
using foundation::Block;
using foundation::FailBlock;
namespace ResourceUnloadManager = foundation::ResourceUnloadManager;

static void Log(const std::string& message) { foundation::Logger::Log("ApplovinMAXProcessor", message); }

ApplovinMAXProcessor::ApplovinMAXProcessor(std::string maxRewardedKey, std::string maxInterstitialKey)
    : maxRewardedKey(std::move(maxRewardedKey)), maxInterstitialKey(std::move(maxInterstitialKey)) {}

void ApplovinMAXProcessor::Init(const std::string& sdkKey, bool loadOnInit) {
    loadAdsOnInit = loadOnInit;
    // Unloading of resources stays blocked until the start has been answered, whether it worked or
    // not.
    ResourceUnloadManager::BlockUnload(this);
    // The answer may come after this processor has been destroyed, so the callback holds a Ref and
    // checks it instead of using this.
    Ads::Get().Start(sdkKey, [self = engine::Ref(this)](bool works) {
        if (!self)
            return;
        ResourceUnloadManager::UnblockUnload(self.Get());
        if (works)
            self->OnInitialized();
    });
}

void ApplovinMAXProcessor::OnInitialized() {
    Ads& ads = Ads::Get();
    using Self = ApplovinMAXProcessor;
    // Without an interstitial key nothing is connected or loaded for that kind, and
    // ShowInterstitial fails at once. The handlers are connected before the first load so that a
    // quick answer isn't missed.
    if (!maxInterstitialKey.empty()) {
        Listen(AdKind::Interstitial, ads.onLoaded, &Self::OnInterstitialLoaded);
        Listen(AdKind::Interstitial, ads.onLoadFailed, &Self::OnInterstitialLoadFailed);
        Listen(AdKind::Interstitial, ads.onShowFailed, &Self::OnInterstitialDisplayFailed);
        Listen(AdKind::Interstitial, ads.onShown, &Self::OnInterstitialDisplayed);
        Listen(AdKind::Interstitial, ads.onHidden, &Self::OnInterstitialHidden);
        if (loadAdsOnInit)
            LoadInterstitial();
    }
    Listen(AdKind::Rewarded, ads.onLoaded, &Self::OnRewardedLoaded);
    Listen(AdKind::Rewarded, ads.onLoadFailed, &Self::OnRewardedLoadFailed);
    Listen(AdKind::Rewarded, ads.onShowFailed, &Self::OnRewardedDisplayFailed);
    Listen(AdKind::Rewarded, ads.onShown, &Self::OnRewardedDisplayed);
    Listen(AdKind::Rewarded, ads.onClicked, &Self::OnRewardedClicked);
    Listen(AdKind::Rewarded, ads.onRewarded, &Self::OnRewardReceived);
    Listen(AdKind::Rewarded, ads.onHidden, &Self::OnRewardedHidden);
    if (loadAdsOnInit)
        LoadRewardedAd();
}

// The engine has one event for all kinds of ads, so each handler is wrapped in a test of the kind.
// Without it, a closed interstitial would also end a rewarded show.
void ApplovinMAXProcessor::Listen(AdKind kind, engine::Event<const AdReport&>& event,
                                  void (ApplovinMAXProcessor::*hear)(const AdReport& report)) {
    event.Connect(this, [this, kind, hear](const AdReport& report) {
        if (report.kind == kind)
            (this->*hear)(report);
    });
}

// Blocks unloading until OnRewardedLoaded or OnRewardedLoadFailed releases it, and tells listeners
// that no ad is ready. TryToLoadRewardedAds does neither; it just sends the request.
void ApplovinMAXProcessor::LoadRewardedAd() {
    ResourceUnloadManager::BlockUnload(this);
    OnRewardedAdIsReady.Raise(false);
    TryToLoadRewardedAds();
}

void ApplovinMAXProcessor::TryToLoadRewardedAds() { Ads::Get().Load(AdKind::Rewarded, maxRewardedKey); }
void ApplovinMAXProcessor::TryToLoadInterstitialAds() { Ads::Get().Load(AdKind::Interstitial, maxInterstitialKey); }

engine::Task<bool> ApplovinMAXProcessor::TryToLoadRewardedAdsAsync() {
    return ApplovinMaxAdLoader::Load(AdKind::Rewarded, maxRewardedKey);
}

engine::Task<bool> ApplovinMAXProcessor::TryToLoadInterstitialAdsAsync() {
    return ApplovinMaxAdLoader::Load(AdKind::Interstitial, maxInterstitialKey);
}

bool ApplovinMAXProcessor::IsRewardedReady() const {
    // A show in progress counts as not ready, even if the engine already has an ad. This also
    // keeps ShowRewardedAd from overwriting callbacks that still await their result.
    return !rewarded && Ads::Get().IsReady(AdKind::Rewarded, maxRewardedKey);
}

bool ApplovinMAXProcessor::IsInterstitialReady() const {
    return !interstitial && Ads::Get().IsReady(AdKind::Interstitial, maxInterstitialKey);
}

// Allows one waiting retry for each handle, so several failures within three seconds lead to a
// single new load.
void ApplovinMAXProcessor::LoadLater(engine::TaskHandle& retry, void (ApplovinMAXProcessor::*load)()) {
    if (retry.Running())
        return;
    retry = routines.Start(WaitAndLoad(retry, load));
}

engine::Task<> ApplovinMAXProcessor::WaitAndLoad(engine::TaskHandle& retry, void (ApplovinMAXProcessor::*load)()) {
    co_await engine::RealSeconds(3);  // real time, because the game may be paused
    // The handle is cleared before the load. If the load fails at once, LoadLater must not take
    // this finished wait for a running one, or the retries would stop.
    retry = {};
    (this->*load)();
}

void ApplovinMAXProcessor::ShowRewardedAd(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail) {
    // A missing rewarded ad is reported as a skip, not as a failure.
    if (!IsRewardedReady())
        return onSkip();
    // The previous ad may still be waiting for its late reward. It gets its skip now, before the
    // new show begins.
    SkipClosed();
    // The callbacks and the timer are set before Show, so that a report that arrives during that
    // call finds both.
    rewarded = {std::move(onSuccess), std::move(onSkip), std::move(onClick), std::move(onFail)};
    rewardedTimeout = routines.Start(GiveUp(&ApplovinMAXProcessor::OnRewardedDisplayFailed));
    Ads::Get().Show(AdKind::Rewarded, maxRewardedKey);
}

void ApplovinMAXProcessor::ShowInterstitial(Block<> onSuccess, Block<>, FailBlock onFail) {
    // Unlike a rewarded ad, an interstitial that isn't ready is reported as a failure, with code
    // -1 and an empty message.
    if (maxInterstitialKey.empty() || !IsInterstitialReady())
        return onFail(-1, {});
    interstitial = {std::move(onSuccess), {}, {}, std::move(onFail)};
    interstitialTimeout = routines.Start(GiveUp(&ApplovinMAXProcessor::OnInterstitialDisplayFailed));
    Ads::Get().Show(AdKind::Interstitial, maxInterstitialKey);
}

// If a network neither shows the ad nor reports an error, the show fails after ten seconds. Otherwise the player would
// wait for ever.
engine::Task<> ApplovinMAXProcessor::GiveUp(void (ApplovinMAXProcessor::*fail)(const AdReport& report)) {
    co_await engine::RealSeconds(9);
    co_await engine::RealSeconds(1);  // gives the network another second if the phone slept during the nine
    (this->*fail)({.code = -1});
}

void ApplovinMAXProcessor::OnRewardedLoaded(const AdReport&) {
    ResourceUnloadManager::UnblockUnload(this);
    OnRewardedAdIsReady.Raise(true);
    Log("Rewarded ad loaded");
}

void ApplovinMAXProcessor::OnRewardedLoadFailed(const AdReport& report) {
    constexpr int tooEarly = -103;  // another load is already running
    ResourceUnloadManager::UnblockUnload(this);
    Log("Rewarded ad failed to load with error code: " + std::to_string(report.code) + ".");
    // A load that was refused because another is running isn't a network error, so it isn't sent
    // to analytics. It is still followed by a retry.
    if (report.code != tooEarly) {
        errorsCache.push_back({report.unit, report.code});
        ReportCachedErrors();
    }
    LoadLater(rewardedRetry, &ApplovinMAXProcessor::LoadRewardedAd);
}

// Called by the engine's event and also by GiveUp with code -1. Whichever comes first takes the
// show out of rewarded, so a second call finds nothing to report.
void ApplovinMAXProcessor::OnRewardedDisplayFailed(const AdReport& report) {
    rewardedTimeout.Stop();
    Log("Rewarded ad failed to display with error code: " + std::to_string(report.code) + ".");
    LoadRewardedAd();
    // If the reward has already been reported, onSuccess was the result of this show and the
    // failure is kept quiet.
    if (const auto show = std::exchange(rewarded, std::nullopt); show && !show->isReward)
        show->fail(report.code, "Fail display event rewarded");
}

void ApplovinMAXProcessor::OnRewardedDisplayed(const AdReport&) {
    rewardedTimeout.Stop();
    Log("Rewarded ad displayed.");
}

void ApplovinMAXProcessor::OnRewardedClicked(const AdReport&) {
    Log("Rewarded ad clicked.");
    // The block is copied before the call, because the callback might end the show and so destroy
    // the block while it runs.
    if (rewarded)
        Block<>(rewarded->click)();
}

// A show in closed has waited for exactly this report, so it is served first and its skip is
// cancelled. Otherwise the reward belongs to the ad on screen; isReward is set before the
// callback, so a repeated report pays nothing.
void ApplovinMAXProcessor::OnRewardReceived(const AdReport&) {
    Log("Rewarded ad received reward.");
    if (const auto show = std::exchange(closed, std::nullopt))
        show->success();
    else if (rewarded && !std::exchange(rewarded->isReward, true))
        Block<>(rewarded->success)();
}

void ApplovinMAXProcessor::OnRewardedHidden(const AdReport&) {
    rewardedTimeout.Stop();
    Log("Rewarded ad dismissed.");
    LoadRewardedAd();
    // A rewarded show is finished here, since it has had its result. One without a reward moves to
    // closed, and AwaitLateReward decides between success and skip. An older show still in closed
    // is skipped first, or its callbacks would be lost.
    if (auto show = std::exchange(rewarded, std::nullopt); show && !show->isReward) {
        SkipClosed();
        closed = std::move(show);
        routines.Start(AwaitLateReward());
    }
}

engine::Task<> ApplovinMAXProcessor::AwaitLateReward() {
    co_await engine::RealSeconds(1);
    SkipClosed();
}

// Does nothing if the late reward has already emptied closed, so the timer may run out harmlessly
// after a success.
void ApplovinMAXProcessor::SkipClosed() {
    if (const auto show = std::exchange(closed, std::nullopt))
        show->skip();
}

void ApplovinMAXProcessor::OnInterstitialLoaded(const AdReport&) { Log("Interstitial loaded."); }

void ApplovinMAXProcessor::OnInterstitialLoadFailed(const AdReport& report) {
    Log("Interstitial failed to load with error code: " + std::to_string(report.code) + ".");
    LoadLater(interstitialRetry, &ApplovinMAXProcessor::TryToLoadInterstitialAds);
}

// Stops the timeout only. The result follows when the ad is hidden or reports a failure.
void ApplovinMAXProcessor::OnInterstitialDisplayed(const AdReport&) { interstitialTimeout.Stop(); }

void ApplovinMAXProcessor::OnInterstitialDisplayFailed(const AdReport& report) {
    interstitialTimeout.Stop();
    Log("Interstitial failed to display with error code: " + std::to_string(report.code) + ".");
    LoadInterstitial();
    if (const auto show = std::exchange(interstitial, std::nullopt))
        show->fail(report.code, "Error display interstitial");
}

// Closing an interstitial is its success, because there is no reward to wait for. The next ad is
// requested before the callback runs.
void ApplovinMAXProcessor::OnInterstitialHidden(const AdReport&) {
    interstitialTimeout.Stop();
    Log("Interstitial dismissed");
    LoadInterstitial();
    if (const auto show = std::exchange(interstitial, std::nullopt))
        show->success();
}

// Errors from before the adapter was known are sent now.
void ApplovinMAXProcessor::SetAnalyticsAdapter(IAnalyticsAdapter* adapter) {
    analyticsAdapter = adapter;
    ReportCachedErrors();
}

void ApplovinMAXProcessor::ReportCachedErrors() {
    if (!analyticsAdapter)
        return;
    // The cache is emptied before the loop, so an error is reported once, even if a report leads
    // back here.
    for (const ApplovinMaxLoadError& error : std::exchange(errorsCache, {}))
        AnalyticsExtensions::ApplovinMaxFailLoad(analyticsAdapter, error.AdUnitId, error.ErrorCode);
}

}  // namespace framework
