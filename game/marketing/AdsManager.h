#pragma once

#include <cstdint>
#include <string>

#include "foundation/Block.h"
#include "game/common/Singleton.h"

namespace framework {
class AdsFeature;
}

namespace game {

// Shows ads, and covers the game with a loading screen meanwhile. Subscribers get the reward without an ad.
class AdsManager : public Singleton<AdsManager> {
public:
    framework::AdsFeature* Ads() const;

    bool IsRewardAvailable() const;
    // Calls one of the three callbacks. onSuccess gets the name of the ad network, or "ok" if no ad was needed. The
    // source is only for reports.
    void ShowReward(foundation::Block<const std::string&> onSuccess, foundation::Block<> onSkip,
                    foundation::FailBlock onFail, const std::string& source);
    // Shows an ad between two screens, without a reward.
    void ShowInterstitial(foundation::Block<const std::string&> onSuccess, foundation::FailBlock onFail);

    static int CountWatched();
    static void ForgetWatched();

private:
    static void IterateCountWatchAds();
    static void UnloadLoader();
    bool IsTooEarly() const;

    // Seconds without interstitial ads: after the game's start, and after each such ad.
    static constexpr std::int64_t timeFirstViewInSession = 1, timeBetweenInterstitial = 1;
    std::int64_t timeShowInterstitial = 0;  // when the last interstitial ad was shown; 0: none since the game's start
};

}  // namespace game
