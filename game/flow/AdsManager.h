#pragma once

#include <string>

#include "foundation/Block.h"
#include "game/common/Singleton.h"

namespace game {

// The films of this game. Subscribers get the reward without one; each that was watched counts for the films' chest.
class AdsManager : public Singleton<AdsManager> {
public:
    bool IsRewardAvailable() const;  // at once: a film is there, or none is needed
    // One of the three is called. Source: "gold_for_win", "x2_warehouse", "ads_chest", "speed_up_chest".
    void ShowReward(foundation::Block<> onSuccess, foundation::Block<> onSkip, foundation::FailBlock onFail,
                    const std::string& source);

    static int CountWatched();
    static void ForgetWatched();

private:
    static void IterateCountWatchAds();
    static void End();  // of the film
};

}  // namespace game
