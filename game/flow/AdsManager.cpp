/*
 * Shows rewarded films and counts those that were watched to the end. ShowReward covers the game
 * with a loader and turns the sound off; End undoes both and lifts the pause, and runs before the
 * caller's callback, which therefore finds the game in its normal state. The count is kept in
 * Saves.
 */
#include "game/flow/AdsManager.h"

#include <utility>

#include "engine/data/Log.h"
#include "framework/core/QNGC.h"
#include "framework/services/ads/AdsFeature.h"
#include "game/common/P.h"
#include "game/common/SoundManager.h"
#include "game/flow/Saves.h"
#include "game/flow/SceneLoader.h"
#include "game/flow/shop/ShopUtil.h"

namespace game {

using foundation::Block;
using foundation::FailBlock;

namespace {

constexpr const char* watched = "count_watched_ads";

framework::AdsFeature* Ads() { return framework::QNGC::Feature<framework::AdsFeature>(); }

}  // namespace

bool AdsManager::IsRewardAvailable() const {
    return ShopUtil::Get().Subscribed() || (Ads() && Ads()->IsRewardedAdsAvailable());
}

void AdsManager::ShowReward(Block<> onSuccess, Block<> onSkip, FailBlock onFail, const std::string& source) {
    // Subscribers get the reward at once: no loader, no muting, and the count stays the same.
    if (ShopUtil::Get().Subscribed())
        return onSuccess();
    if (!Ads())
        return onFail(-1, {});
    SceneLoader::Get().ShowLoader(LoaderType::Simple);
    SoundManager::Get()->ToOff();
    Ads()->ShowRewarded(
        [onSuccess] {
            End();
            // Counted before onSuccess, so a callback that reads CountWatched finds this film
            // included.
            IterateCountWatchAds();
            onSuccess();
        },
        [onSkip] {
            End();
            onSkip();
        },
        [onFail](std::int64_t code, const std::string& message) {
            engine::Log(engine::LogLevel::Warning, "Ads fail: code - " + std::to_string(code) + " message: " + message);
            End();
            // The real code and message only go to the log; callers get -1, as they do when there
            // is no ads feature.
            onFail(-1, {});
        },
        &End, source);
}

void AdsManager::End() {
    SoundManager::Get()->ToNormal();
    P::Get().SetPause(false, false);
    SceneLoader::Get().HideLoader(LoaderType::Simple);
}

int AdsManager::CountWatched() { return Saves::Get().GetInt(watched); }

void AdsManager::ForgetWatched() { Saves::Get().PutInt(watched, 0); }

void AdsManager::IterateCountWatchAds() {
    Saves::Get().PutInt(watched, CountWatched() + 1);
    // Saved at once, so that the count doesn't wait for the next save.
    Saves::Get().Save();
}

}  // namespace game
