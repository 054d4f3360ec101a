#pragma once

#include <cstdint>
#include <string>

#include "foundation/Block.h"
#include "game/common/Singleton.h"

namespace framework {
class AdsFeature;
}

namespace game {

// The films of this game, with what the game wants around them: a loader, silence, and everything as before when they
// have ended. Subscribers get the reward without one; each that was watched counts for the films' chest.
class AdsManager : public Singleton<AdsManager> {
public:
    framework::AdsFeature* Ads() const;  // none: this game does without

    bool IsRewardAvailable() const;  // at once: a film is there, or none is needed
    // One of the three is called, success with who has shown it: a network, or "ok" where no film was needed. Source:
    // "gold_for_win", "x2_warehouse", "ads_chest", "speed_up_chest".
    void ShowReward(foundation::Block<const std::string&> onSuccess, foundation::Block<> onSkip,
                    foundation::FailBlock onFail, const std::string& source);
    // Between two screens, without a reward. The game stands still meanwhile; nobody gets one as soon as he comes.
    void ShowInterstitial(foundation::Block<const std::string&> onSuccess, foundation::FailBlock onFail);

    static int CountWatched();
    static void ForgetWatched();

private:
    static void IterateCountWatchAds();
    static void UnloadLoader();
    bool IsTooEarly() const;

    static constexpr std::int64_t timeFirstViewInSession = 1, timeBetweenInterstitial = 1;  // seconds
    std::int64_t timeShowInterstitial = 0;  // when the last one was seen; 0: none in this run
};

}  // namespace game
