/*
 * Checks the referral parameters, turns a number of rewards into crystals and counts the friends
 * for analytics.
 */
#include "framework/marketing/referrals/IReferralsModule.h"

#include <algorithm>

#include "engine/base/Faults.h"
#include "framework/marketing/analytics/IAnalyticsAdapter.h"

namespace framework {

void ReferralsParameters::Check() const {
    engine::Faults faults;
    // The cast drops the fraction, so 0.9 is checked as 0 and fails.
    faults.AtLeast("invite_reward", static_cast<std::int64_t>(inviteReward), 1);
    faults.AtLeast("reload_period", reloadPeriod, 1);
    faults.Throw();
}

double IReferralsModule::CalculateReward(int rewardCount) const {
    // With inviteReward 5, a count of 3 gives 15 and a count of -2 gives 0.
    return std::max(0.0, parameters.inviteReward * rewardCount);
}

void IReferralsModule::CountFriend() {
    // Counted before the adapter is checked, so the saved number grows without analytics, too.
    ++invitedFriendsCount;
    if (!analytics)
        return;
    analytics->PostEvent("invite_friends", {}, {});
    analytics->AddNumberToUserProfile("invited_friends", invitedFriendsCount);
}

}  // namespace framework
