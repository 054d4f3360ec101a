#pragma once

#include <memory>
#include <string>

#include "engine/base/Referable.h"
#include "foundation/Operation.h"
#include "framework/marketing/referrals/RewardInformation.h"

namespace framework {
class IAnalyticsAdapter;

class ReferralsParameters {
public:
    void Describe(engine::Archive& archive) {
        archive("url", url)("invite_reward", inviteReward)("reload_period", reloadPeriod);
    }
    void Check() const;

    std::string url;
    double inviteReward = 0;        // crystals for each friend
    std::int64_t reloadPeriod = 0;  // seconds until the list of friends may be loaded again
};

// Asks the service about friends who came through the player's link. It doesn't pay rewards; ReferralsFeature does
// that.
class IReferralsModule : public engine::Referable, public foundation::OperationOwner {
public:
    using Information = std::shared_ptr<RewardInformation>;

    explicit IReferralsModule(ReferralsParameters parameters) : parameters(std::move(parameters)) {}

    const std::string& ConnectionLink() const { return link; }
    bool HasConnectionLink() const { return !link.empty(); }
    double InviteReward() const { return parameters.inviteReward; }
    double CalculateReward(int rewardCount) const;
    // The number of rewards that the player can take, by the service's last answer.
    int NotTakenCount() const { return rewardInformation ? rewardInformation->NotTakenCount() : 0; }

    virtual foundation::Operation<std::string> LoadLink(std::string playerId) = 0;
    virtual foundation::Operation<Information> LoadRewardInformation(std::string playerId) = 0;
    virtual foundation::Operation<RewardTakeAnswer> TakeReward(std::string playerId, std::string installationId) = 0;

    void OnGameConnected(IAnalyticsAdapter* adapter) { analytics = adapter; }
    void Describe(engine::Archive& save) { save("invtd_frnds_cnt", invitedFriendsCount); }

protected:
    void CountFriend();

    const ReferralsParameters parameters;
    std::string link;
    Information rewardInformation;

private:
    int invitedFriendsCount = 0;
    IAnalyticsAdapter* analytics = nullptr;
};

}  // namespace framework
