/*
 * Declares the referral module that asks the service and keeps its last list of rewards for a
 * while.
 */
#pragma once

#include "framework/marketing/referrals/IReferralsModule.h"

namespace framework {

class ReferralsModule : public IReferralsModule {
public:
    explicit ReferralsModule(ReferralsParameters parameters);

    foundation::Operation<std::string> LoadLink(std::string playerId) override;
    foundation::Operation<Information> LoadRewardInformation(std::string playerId) override;
    foundation::Operation<RewardTakeAnswer> TakeReward(std::string playerId, std::string installationId) override;

private:
    // ActualTime of the last successful load; it is read only if rewardInformation is set, so the
    // 0 is never compared.
    std::int64_t rewardInfoLoadTime = 0;
};

}  // namespace framework
