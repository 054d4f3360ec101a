#include "framework/marketing/referrals/IReferralsModule.h"

#include <algorithm>

#include "framework/marketing/analytics/IAnalyticsAdapter.h"

namespace framework {

double IReferralsModule::CalculateReward(int rewardCount) const {
    return std::max(0.0, parameters.inviteReward * rewardCount);
}

void IReferralsModule::CountFriend() {
    ++invitedFriendsCount;
    if (!analytics)
        return;
    analytics->PostEvent("invite_friends", {}, {});
    analytics->AddNumberToUserProfile("invited_friends", invitedFriendsCount);
}

}  // namespace framework
