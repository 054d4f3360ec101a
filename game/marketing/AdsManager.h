#pragma once

#include <cstdint>
#include <string>

#include "foundation/Block.h"
#include "game/common/Singleton.h"

namespace framework {
class AdsFeature;
}

namespace game {

// Shows ads. While an ad is playing, the game shows a loading screen and is silent. Subscribers get the reward without
// an ad. Each watched ad counts for the ads' chest.
class AdsManager : public Singleton<AdsManager> {
public:
    framework::AdsFeature* Ads() const;  // null if the game has no ads

    bool IsRewardAvailable() const;  // true if an ad is ready, or if none is needed
    // Calls one of the three callbacks. onSuccess gets the name of the ad network, or "ok" if no ad was needed. The
    // source is "gold_for_win", "x2_warehouse", "ads_chest" or "speed_up_chest".
    void ShowReward(foundation::Block<const std::string&> onSuccess, foundation::Block<> onSkip,
                    foundation::FailBlock onFail, const std::string& source);
    // Shows an ad between two screens, without a reward. The game is paused meanwhile. There is no such ad right after
    // the game has started.
    void ShowInterstitial(foundation::Block<const std::string&> onSuccess, foundation::FailBlock onFail);

    static int CountWatched();
    static void ForgetWatched();

private:
    static void IterateCountWatchAds();
    static void UnloadLoader();
    bool IsTooEarly() const;

    // Seconds without interstitial ads: after the game's start, and after each of them.
    static constexpr std::int64_t timeFirstViewInSession = 1, timeBetweenInterstitial = 1;
    // When the last interstitial ad was shown; 0 if there was none since the game has started.
    std::int64_t timeShowInterstitial = 0;
};

}  // namespace game
