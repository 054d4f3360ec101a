/*
 * Runs rewarded films through the engine's Ads service and turns its reports into the callbacks of
 * whoever asked for the film. Listen connects before Start, so no report is missed, and a start
 * that works loads the first film. ShowRewarded stores the callbacks and sets isShowing; the first
 * report that ends the film clears the flag and calls its callback, and later reports find it
 * cleared. A hidden or failed film also loads the next one.
 */
#include "framework/services/ads/AdsFeature.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/core/App.h"
#include "engine/core/Waits.h"
#include "foundation/Logger.h"

namespace framework {

using engine::AdKind;
using engine::AdReport;
using engine::Ads;
using foundation::Block;
using foundation::FailBlock;

void AdsFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("sdkKey", sdkKey)("rewardedId", rewardedId);
}

AdsFeature::AdsFeature(const AdsFeatureConfig& config)
    : Feature(FeatureDependencyType::Ads, "Ads Feature"), config(config) {}

std::vector<FeatureDependencyType> AdsFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {AppTracking, Chronometer, CoreDefaults, ZELK, ZELKFiles};
}

// The game does not wait for it.
engine::Task<foundation::AsyncResult<>> AdsFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    Listen();
    // Start answers later, when this feature may be gone, so the callback holds a Ref and checks
    // it first.
    Ads::Get().Start(config.sdkKey, [self = engine::Ref(this)](bool works) {
        if (self && works)
            self->TryToLoadRewardedAds();
    });
    co_return foundation::AsyncResult<>();
}

void AdsFeature::Listen() {
    Ads& ads = Ads::Get();
    // Ads reports on every unit, so each handler is wrapped in a filter that passes only rewarded
    // films with the configured id.
    const auto hear = [this](engine::Event<const AdReport&>& event, auto answer) {
        event.Connect(this, [this, answer](const AdReport& report) {
            if (report.kind == AdKind::Rewarded && report.unit == config.rewardedId)
                answer(report);
        });
    };
    // A failed load is followed by another after 3 real seconds, and this repeats for as long as
    // loads fail.
    hear(ads.onLoadFailed, [this](const AdReport&) { nextTry = engine::App::Get().Start(TryAgain()); });
    hear(ads.onShowFailed, [this](const AdReport& report) { OnFailed(report); });
    hear(ads.onClicked, [this](const AdReport&) { click(); });
    hear(ads.onRewarded, [this](const AdReport&) {
        // The flag is cleared here so that OnHidden, which follows when the film closes, doesn't
        // call skip as well. The exchange empties success before the call, so the callback may
        // itself start a new film.
        if (std::exchange(isShowing, false))
            std::exchange(success, {})();
    });
    hear(ads.onHidden, [this](const AdReport&) { OnHidden(); });
}

engine::Task<> AdsFeature::TryAgain() {
    co_await engine::RealSeconds(3);
    TryToLoadRewardedAds();
}

bool AdsFeature::IsRewardedAdsAvailable() const { return Ads::Get().IsReady(AdKind::Rewarded, config.rewardedId); }

void AdsFeature::TryToLoadRewardedAds() { Ads::Get().Load(AdKind::Rewarded, config.rewardedId); }

void AdsFeature::ShowRewarded(Block<> onSuccess, Block<> onSkip, FailBlock onFail, Block<> onClick,
                              const std::string& source) {
    constexpr int noAds = -2;
    // The callbacks are stored only after this check, so a second request can't replace those of
    // the running film. With no film running, the refusal also starts a load, so a later request
    // may succeed.
    if (isShowing || !IsRewardedAdsAvailable()) {
        onFail(noAds, "No ads for show");
        if (!isShowing)
            TryToLoadRewardedAds();
        return;
    }
    foundation::Logger::Log("AdsFeature", "A film for " + source);
    isShowing = true;
    success = std::move(onSuccess);
    skip = std::move(onSkip);
    fail = std::move(onFail);
    click = std::move(onClick);
    Ads::Get().Show(AdKind::Rewarded, config.rewardedId);
}

void AdsFeature::OnHidden() {
    TryToLoadRewardedAds();
    if (std::exchange(isShowing, false))
        std::exchange(skip, {})();
}

void AdsFeature::OnFailed(const AdReport& report) {
    TryToLoadRewardedAds();
    if (std::exchange(isShowing, false))
        std::exchange(fail, {})(report.code, "Fail display event rewarded");
}

}  // namespace framework
