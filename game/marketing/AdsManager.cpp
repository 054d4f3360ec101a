/*
 * Shows rewarded and interstitial ads through the framework's ads feature and turns its callbacks
 * into the caller's. Both kinds first settle the cases without an ad: success for subscribers,
 * failure if the feature is missing. Otherwise the loader goes up, and each final callback runs a
 * shared "end" step that undoes the preparations before the caller hears the result. Rewarded ads
 * add to a saved count, while interstitial ones record their time, which IsTooEarly uses to space
 * them.
 */
#include "game/marketing/AdsManager.h"

#include <memory>

#include "engine/base/Referable.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/ads/AdsFeature.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/goods/shop/ShopUtil.h"
#include "game/progress/Saves.h"
#include "game/start/SceneLoader.h"

namespace game {

using foundation::Block;
using foundation::FailBlock;

namespace {

constexpr const char* watched = "count_watched_ads";
constexpr const char* noFilm = "ok";

void Log(const std::string& message) { foundation::Logger::Log("AdsManager", message); }
void LogPlatform(const std::string& platform) { Log("Ads platform: " + platform); }

void LogFail(std::int64_t code, const std::string& message) {
    foundation::Logger::Warning("AdsManager", "Ads fail: code - " + std::to_string(code) + " message: " + message);
}

}  // namespace

framework::AdsFeature* AdsManager::Ads() const { return framework::QNGC::Feature<framework::AdsFeature>(); }

bool AdsManager::IsRewardAvailable() const {
    return ShopUtil::Get().Subscribed() || (Ads() && Ads()->IsRewardedAdsAvailable());
}

void AdsManager::ShowReward(Block<const std::string&> onSuccess, Block<> onSkip, FailBlock onFail,
                            const std::string& source) {
    // This path returns before the loader and the counter, so a subscriber's reward doesn't raise
    // CountWatched.
    if (ShopUtil::Get().Subscribed())
        return onSuccess(noFilm);
    if (!Ads())
        return onFail(-1, {});
    SceneLoader::Get().ShowLoader(LoaderType::Simple);
    SoundManager::Get()->ToOff();
    // Reverses the two steps above. Each callback that ends the ad must call it, or the sound
    // stays off and the loader stays up.
    const auto end = [] {
        SoundManager::Get()->ToNormal();
        UnloadLoader();
    };
    Ads()->ShowRewarded(
        &LogPlatform,
        [end, onSuccess](const std::string& platform) {
            end();
            // Counted before onSuccess, so a caller that reads CountWatched there finds this ad
            // included.
            IterateCountWatchAds();
            Log("Ads success: " + platform);
            onSuccess(platform);
        },
        [end, onSkip] {
            end();
            Log("Ads skip: ");
            framework::ShowToast(framework::NotificationType::Information, "FILM_CLOSED_EARLY");
            onSkip();
        },
        [] {
            // A click doesn't end the ad: the loader goes, but the sound stays off until one of
            // the other callbacks arrives.
            Log("Ads onclick: ");
            UnloadLoader();
        },
        [end, onFail](std::int64_t code, const std::string& message) {
            end();
            LogFail(code, message);
            framework::ShowToast(framework::NotificationType::Information, "NO_FILM_YET");
            // The network's code and message go to the log alone; the caller gets the same -1 as
            // when there is no ads feature.
            onFail(-1, {});
        },
        source);
}

bool AdsManager::IsTooEarly() const {
    // After a first ad, the time since that ad counts; before it, the length of the session. With
    // a gap of 1 and an ad at 100, a call at 100 is too early and one at 101 is not.
    if (timeShowInterstitial != 0)
        return framework::TimeModule::TotalTime() - timeShowInterstitial < timeBetweenInterstitial;
    return framework::TimeModule::Instance().SessionTime() < timeFirstViewInSession;
}

void AdsManager::ShowInterstitial(Block<const std::string&> onSuccess, FailBlock onFail) {
    if (ShopUtil::Get().Subscribed())
        return onSuccess(noFilm);
    if (!Ads() || IsTooEarly())
        return onFail(-1, {});
    SceneLoader::Get().ShowLoader(LoaderType::Simple);
    // The pause is set and lifted under the same object. The shared pointer in "end" keeps that
    // object alive until the callbacks are gone, long after this method returns.
    const auto film = std::make_shared<engine::Referable>();
    P::Get().SetPause(*film, true, false);
    const auto end = [film] {
        P::Get().SetPause(*film, false, false);
        UnloadLoader();
    };
    Ads()->ShowInterstitial(
        &LogPlatform,
        [this, end, onSuccess](const std::string& platform) {
            // Set on success only, so a failed ad doesn't delay the next try.
            timeShowInterstitial = framework::TimeModule::TotalTime();
            end();
            onSuccess(platform);
        },
        {},
        [end, onFail](std::int64_t code, const std::string& message) {
            end();
            LogFail(code, message);
            onFail(-1, {});
        },
        "");
}

void AdsManager::UnloadLoader() { SceneLoader::Get().HideLoader(LoaderType::Simple); }

int AdsManager::CountWatched() { return Saves::Get().GetInt(watched); }

void AdsManager::ForgetWatched() { Saves::Get().PutInt(watched, 0); }

void AdsManager::IterateCountWatchAds() {
    Saves::Get().PutInt(watched, CountWatched() + 1);
    Saves::Get().Save();
}

}  // namespace game
